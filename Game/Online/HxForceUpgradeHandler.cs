using Hx.CrashReport;
using Quorvik.Backend;
using Quorvik.Core;

/// <summary>Tells the player that a newer version is required; this version can't continue.</summary>
sealed class HxForceUpgradeHandler : ForceUpgradeHandler
{
    bool m_errorShown;

    /// <summary>The address of the store page; may be empty.</summary>
    public override string URL => ConfigManager.Instance.GetConfig<ConnectionConfig>()?.StoreURL ?? "";

    public override async Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        if (m_errorShown) return ErrorResponses.Fatal;
        m_errorShown = true;
        CrashReportManager.SendCrashLog($"{errorCode} -> {App.Version}");
        return await ShowForceUpgrade();
    }

    /// <summary>Never returns: the player can only quit, or open the page of the new version if there is one.</summary>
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
