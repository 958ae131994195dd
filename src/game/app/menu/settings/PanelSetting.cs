/*
 * Fills the settings page once, when it is created: sound switches, rows, and the contact, privacy
 * and version texts. The first tab's content is part of the page's own layout, while the community
 * tab is a separate view, built when first opened and then only shown or hidden. Rows without an
 * address are left out, and the second tab goes with them if none remain.
 */
namespace Tesmer;

/// <summary>The page of the settings. Its second tab leads to the places where players meet.</summary>
public sealed partial class PanelSetting : BasePageMainMenu, ISetting
{
    /// <summary>
    /// BuildRows shares out the height of seven such rows: 7 * 106 = 742, so six rows stand about
    /// 123.7 apart.
    /// </summary>
    private const float RowHeight = 106;
    private const float CommunityRowHeight = 136;

    private static readonly SettingRow[] _community =
    [
        new("icon-follow-page", TextID.Text_Button_Follow_FB, Configs.OpenFacebookFanpage, "fan page"),
        new("icon-follow-group", TextID.Text_Join_GroupFB, Configs.OpenFacebookFBGroup, "fan group"),
        new("icon-follow-photos", TextID.Text_Button_Follow_Ins, Configs.OpenInsta, "photos"),
        new("icon-follow-messages", TextID.Text_Button_Follow_Twitter, Configs.OpenTwitter, "news"),
        new("icon-follow-videos", TextID.Text_Button_Follow_Youtube, Configs.OpenYoutube, "films"),
        new("icon-website", TextID.Text_Button_Follow_Website, Configs.OpenWebsite, "website"),
    ];

    private LayoutView? _communityView;

    /// <summary>
    /// Filtered anew at each call, by the addresses known at that moment.
    /// </summary>
    private static List<SettingRow> Community => [.. _community.Where(static row => row.LeadsSomewhere)];

    protected override void OnCreate()
    {
        base.OnCreate();
        SoundSwitches.Bind(View);
        BuildRows();
        View["tab 2"].SetActive(Community.Count > 0);
        View.Button("contact button", Configs.OpenContactUs);
        View["contact button"].SetActive(RemoteConfig.SupportMail != "");
        View.SetText("contact button text", TextID.Text_Desc_Contact_Email_Us, string.Format(Configs.LinkFormat, RemoteConfig.SupportMail));
        View.Button("privacy button", Configs.OpenPolicy);
        View["privacy button text"].GetOrAdd<SetupText>().SetTextFormat(Configs.LinkFormat, TextID.Text_Button_Policy);
        View.SetText("version", Stage.Device.AppVersion);
    }

    /// <summary>
    /// Null for the second tab, since OnTabChanged shows and hides that view itself.
    /// </summary>
    protected override StageObject? GetContent(int index) => index == 0 ? View["settings"] : null;

    protected override void OnTabChanged(int index)
    {
        if (index == 1)
            _communityView ??= BuildCommunity();
        // Still null until the second tab has been opened once.
        _communityView?.Root.SetActive(index == 1);
    }

    private LayoutView BuildCommunity()
    {
        LayoutView view = Layout.Find("page-community").Build(View.Body.Transform);
        SettingRow.Build(view, CommunityRowHeight, Community);
        return view;
    }
}
