namespace Tesmer;

// The rows of the first tab, and what they do.
public sealed partial class PanelSetting
{
    /// <summary>Half of what the word about cloud saves takes up.</summary>
    private const float HintHeight = 40;

    /// <summary>With a cloud its row stands first, and help has to go: there is room for seven.</summary>
    private void BuildRows()
    {
        List<SettingRow> rows =
        [
            new("icon-bug-report", TextID.TitleBugReport, OpenOtherPanel<IBugReport>),
            new("icon-language", TextID.Text_Change_Language, OpenOtherPanel<ILanguage>),
            new("icon-gift-code", TextID.Text_Gift_Code, OpenGiftCode),
            new("icon-credits", TextID.Title_Credits, OpenOtherPanel<ICredit>),
            new("icon-rating", TextID.Text_Button_Rateus, Rate),
        ];
        var friends = new SettingRow("icon-social-login", TextID.Button_Fb_Connect, FindFriends);
        if (CloudHelper.CloudSupported)
        {
            rows.Insert(0, new SettingRow("icon-sync", TextID.Text_Sync_Cloud, SyncCloud));
            rows.Insert(2, friends);
        }
        else
        {
            rows.Insert(0, friends);
            rows.Add(new SettingRow("icon-help", TextID.Text_Button_Faq, Configs.OpenHelp));
        }
        IReadOnlyList<LayoutView> views = SettingRow.Build(View, RowHeight, rows);
        _syncRow = CloudHelper.CloudSupported ? views[0] : null;
        if (!CloudHelper.CloudSupported)
            // There is nothing above them.
            foreach (LayoutView row in views)
                row.Root.Rect.AnchoredPosition += new Vector2(0, HintHeight);
        ShowSynced();
    }

    /// <summary>Opens a popup, or says that there will be one.</summary>
    private static void OpenOtherPanel<T>()
    {
        if (PanelHelper.GetPopup<T>() is { } popup)
            popup.OpenPopup();
        else
            PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);
    }

    /// <summary>The social network is off: its friends have to wait.</summary>
    private static void FindFriends() => PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);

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
