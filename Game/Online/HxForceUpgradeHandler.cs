using Hx.CrashReport;
using Quorvik.Backend;
using Quorvik.Core;

/// <summary>Says that a newer version of the game is needed, again and again: this one can't go on.</summary>
sealed class HxForceUpgradeHandler : ForceUpgradeHandler
{
    bool m_errorShown;

    /// <summary>The store page; the game may not have been given one.</summary>
    public override string URL => ConfigManager.Instance.GetConfig<ConnectionConfig>()?.StoreURL ?? "";

    public override async Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        if (m_errorShown) return ErrorResponses.Fatal;
        m_errorShown = true;
        CrashReportManager.SendCrashLog($"{errorCode} -> {App.Version}");
        return await ShowForceUpgrade();
    }

    /// <summary>Never ends: the player can only leave the game, or look at the page of the new version if there is one.</summary>
    public async Task<ErrorResponses> ShowForceUpgrade()
    {
        var message = GenericMessagePopupContext.ForceUpgrade;
        if (!Uri.TryCreate(URL, UriKind.Absolute, out var store)) message = message with { ContinueKey = "" };
        while (await GenericMessagePopup.Instance.ShowMessage(message) != GenericMessagePopup.Response.No)
        {
            if (store != null) App.OpenLink(store);
            await Loop.NextFrame();
        }
        App.Quit();
        return await new TaskCompletionSource<ErrorResponses>().Task;
    }
}
