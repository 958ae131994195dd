using System.Text.RegularExpressions;
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>Takes what a player has to tell of a fault, with an address for the answer if they like, and sends it with their record.</summary>
public sealed partial class PopupSendReport : BasePopupInput, IBugReport
{
    private const int MailTimeout = 500;

    /// <summary>No address that works is longer.</summary>
    private const int LongestMail = 254;

    /// <summary>Letters: many pages.</summary>
    private const int LongestIssue = 20_000;

    /// <summary>A report stays on this machine, whatever becomes of the one that is sent.</summary>
    private const string Folder = "Reports";

    private TextField _mail = null!;

    protected override string ButtonElement => "send button";

    protected override string FieldElement => "issue field";

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        _mail.Text = "";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        (Input.Multiline, Input.Accepts, Input.Limit) = (true, static _ => true, LongestIssue);
        SetTextPlaceHolder(TextID.Text_title_issue);
        _mail = View.Field("e-mail field");
        _mail.Limit = LongestMail;
        _mail.Submitted += _ => MainButton.OnClickButton();
    }

    protected override void OnClickButton()
    {
        string mail = _mail.Text.Trim();
        if (Input.Text.Length == 0)
            Ask(TextID.Text_enter_issue, Input);
        else if (mail.Length > 0 && !MailForm().IsMatch(mail))
            Ask(TextID.Text_email_incorrect, _mail);
        else
            Send(Input.Text.Trim(), mail);
    }

    /// <summary>Says what is missing, and lets the player write it at once.</summary>
    private static void Ask(TextID what, TextField field)
    {
        PanelHelper.ShowNoticeMessage(what);
        field.Focus();
    }

    [GeneratedRegex(@"^[^@\s]+@[^@\s]+\.[^@\s]+$", RegexOptions.IgnoreCase, MailTimeout)]
    private static partial Regex MailForm();

    private void Send(string issue, string mail)
    {
        GamePrefs.TryAppendEmail(mail);
        string? cloud = GameDataManager.GetCloudData();
        string[] records = GameDataManager.GetLocalDatas();
        string file = $"{TimeHelper.CurrentDateTime:yyyy-MM-dd HH-mm-ss}.txt";
        bool isKept = FileHelper.SaveBinary(string.Join('\n', [issue, mail, cloud ?? "", .. records]), $"{Folder}/{file}");
        AnalyticsManager.SendUserData(mail, issue, cloud, records);
        if (AnalyticsManager.IsHeard)
            HideWith(static () => PanelHelper.ShowPopupConfirm(TextID.Title_End_Rush, TextID.Text_thank_bug_report));
        else if (isKept)
            HideWith(() => AskToPassOn(file));
        else
            // What was written stays in view: it is nowhere else.
            PanelHelper.ShowPopupPath(TextID.Message_Cant_Save, Stage.PlayerFolder.PathOf(Folder));
    }

    /// <summary>Nobody gets the report by itself: the player hears whom to give it to, and is led to it.</summary>
    private static void AskToPassOn(string file)
    {
        string thanks = RemoteConfig.SupportMail is { Length: > 0 } address
            ? TextHelper.Fill(TextManager.GetText(TextID.Text_Thank_Report_Mail), file, address)
            : TextManager.GetTextWithFormat(TextID.Text_Thank_Report_File, file);
        PanelHelper.ShowPopupConfirm(
            TextManager.GetText(TextID.Title_End_Rush), thanks, TextManager.GetText(TextID.Text_Button_Ok),
            static () => WebviewManager.OpenFile(Stage.PlayerFolder.PathOf(Folder)));
    }
}
