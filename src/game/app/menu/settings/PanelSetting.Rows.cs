namespace Tesmer;

// The rows of the first tab, and what they do.
public sealed partial class PanelSetting
{
    /// <summary>Half of what the word about cloud saves takes up.</summary>
    private const float HintHeight = 40;

    private const int RowCount = 7;

    /// <summary>With a cloud its row stands first, and help has to go: there is room for seven.</summary>
    private void BuildRows()
    {
        SettingRow sync = new("icon-sync", TextID.Text_Sync_Cloud, SyncCloud);
        SettingRow friends = new("icon-social-login", TextID.Button_Fb_Connect, static () => SocialLoginManager.Instance.LoginFB());
        bool hasCloud = CloudHelper.CloudSupported;
        List<SettingRow> rows =
        [
            new("icon-bug-report", TextID.TitleBugReport, OpenOtherPanel<IBugReport>),
            new("icon-language", TextID.Text_Change_Language, OpenOtherPanel<ILanguage>),
            new("icon-gift-code", TextID.Text_Gift_Code, OpenGiftCode),
            new("icon-credits", TextID.Title_Credits, OpenOtherPanel<ICredit>),
            new("icon-rating", TextID.Text_Button_Rateus, Rate, "store"),
        ];
        rows.RemoveAll(static row => !row.LeadsSomewhere);
        if (RemoteConfig.ActiveFB == 0)
            rows.Insert(hasCloud ? 1 : 0, friends);
        if (hasCloud)
            rows.Insert(0, sync);
        else
            rows.Add(new SettingRow("icon-help", TextID.Text_Button_Faq, Configs.OpenHelp));
        IReadOnlyList<LayoutView> views = SettingRow.Build(View, RowHeight * RowCount / rows.Count, rows);
        for (int i = 0; i < rows.Count; i++)
        {
            LayoutView row = views[i];
            row["bonus"].SetActive(false);
            if (rows[i] == friends)
                row.Root.Add<ButtonConnectFB>(button => button.Row = row);
            if (!hasCloud)
                // There is nothing above them.
                row.Root.Rect.AnchoredPosition += new Vector2(0, HintHeight);
        }
        _syncRow = hasCloud ? views[0] : null;
        View["cloud hint"].SetActive(false);
    }

    /// <summary>Opens a popup, or says that there will be one.</summary>
    private static void OpenOtherPanel<T>()
    {
        if (PanelHelper.GetPopup<T>() is { } popup)
            popup.OpenPopup();
        else
            PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);
    }

    /// <summary>Whoever goes to rate us has done so, as far as we can know.</summary>
    private static void Rate()
    {
        GamePrefs.RatedUs = true;
        if (!Helper.IsOnline())
        {
            PanelHelper.ShowNoticeMessage(TextID.Message_No_Internet);
            return;
        }
        Configs.OpenAppStore();
        AnalyticsManager.LogRateUs(SceneID.MainMenu);
    }
}
