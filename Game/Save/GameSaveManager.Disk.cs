using Quorvik.Core.KVS;

/// <summary>
/// What happens when the disk takes no save. All that has changed stays marked, so nothing is lost until the game ends. The player is told,
/// sees a sign on every screen, and is asked before the window closes.
/// </summary>
partial class GameSaveManager
{
    const double SecondsToNextTry = 10, SecondsToNextMessage = 300;

    /// <summary>Of the message; infinite while it shows.</summary>
    static double s_tellAt;

    SceneObject? m_sign;

    /// <summary>The last save has failed, and none has succeeded since.</summary>
    public static bool IsWaitingForDisk { get; private set; }

    static bool IsTelling => double.IsPositiveInfinity(s_tellAt);

    static void OnWriteFailed(KeyValueIOException error)
    {
        // A player who closes the window is asked a question instead.
        if (IsWaitingForDisk || App.IsClosing) return;
        IsWaitingForDisk = true;
        s_tellAt = 0;
        TryUntilWritten().Forget();
    }

    static async Task TryUntilWritten()
    {
        do
        {
            // A message would stop the horse in the middle of a race; the sign is there meanwhile.
            if (Clock.Now >= s_tellAt && !IsUnderWay) TellPlayer().Forget();
            await Loop.Delay(SecondsToNextTry, TimeKind.Real);
        }
        while (!await DefaultSave.Instance.SaveAsync());
        IsWaitingForDisk = false;
    }

    static async Task TellPlayer()
    {
        if (!GenericMessagePopup.Exists) return;
        s_tellAt = double.PositiveInfinity;
        try
        {
            await GenericMessagePopup.Instance.ShowMessage(new()
            {
                HeaderKey = "save.failed_title", MessageKey = "save.failed_body", ContinueKey = "BUTTON_OK",
            });
        }
        finally { s_tellAt = Clock.Now + SecondsToNextMessage; }
    }

    /// <summary>A restart takes the sign away with the manager, and the new one shows it again.</summary>
    void ShowWhetherItWaits()
    {
        if (IsWaitingForDisk == (m_sign != null)) return;
        if (m_sign == null) Owner.Add(m_sign = UnsavedSign.Build());
        else
        {
            m_sign.Destroy();
            m_sign = null;
        }
    }

    /// <summary>The window stays until all is on the disk, or the player gives it up.</summary>
    static async Task Finish()
    {
        while (s_isAccepted && !await DefaultSave.Instance.SaveAsync())
        {
            // Without anybody who could answer, the application decides how long it waits.
            if (!GenericMessagePopup.Exists || !App.HasPlayer) await Loop.Delay(1, TimeKind.Real);
            else if (!await App.AskBeforeClosing(AskToTryAgain)) return;
        }
        if (!s_isAccepted || !HxCloudSaveHelper.IsCopying) return;
        await HxCloudSaveHelper.FinishCopy();
        // The save remembers whose copy was made last.
        await DefaultSave.Instance.SaveAsync();
    }

    static async Task<bool> AskToTryAgain()
    {
        // The question says more than that message.
        if (IsTelling) GenericMessagePopup.Instance.HandleCancelButton();
        return await GenericMessagePopup.Instance.ShowMessage(new()
        {
            HeaderKey = "save.close_title", MessageKey = "save.close_body", NoKey = "save.close", YesKey = "button.retry",
            BackAnswer = GenericMessagePopup.Response.Yes,
        }) == GenericMessagePopup.Response.Yes;
    }
}
