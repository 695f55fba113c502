/// <summary>What a message says, and what the player can answer; a button without a key is left out.</summary>
sealed record GenericMessagePopupContext
{
    public static readonly GenericMessagePopupContext
        PendingPayment = new()
        {
            HeaderKey = "errors.pending_payment_title", MessageKey = "errors.pending_payment_body",
            ContinueKey = "BUTTON_OK",
        },
        RestorePurchase = new()
        {
            HeaderKey = "settings.restore_purchases", MessageKey = "settings.restore_complete_body",
            ContinueKey = "BUTTON_OK",
        },
        PurchaseError = new()
        {
            HeaderKey = "store.error.purchase_fail_title", MessageKey = "store.error.purchase_fail_body",
            ContinueKey = "BUTTON_OK", PlayNegativeSFX = true,
        },
        PurchaseWaits = new()
        {
            HeaderKey = "store.error.purchase_waits_title", MessageKey = "store.error.purchase_waits_body",
            ContinueKey = "BUTTON_OK", PlayNegativeSFX = true,
        },
        CloudResolved = new()
        {
            HeaderKey = "boot.cloud_save_restart_title", MessageKey = "boot.cloud_save_restart_body",
            YesKey = "BUTTON_OK", QuitOnYes = true,
        },
        ForceUpgrade = new()
        {
            HeaderKey = "boot.new_version_available", MessageKey = "boot.update_needed_body",
            ContinueKey = "boot.update_now_title", NoKey = "core.leave",
        },
        BadWordError = new()
        {
            HeaderKey = "store.error.generic_title", MessageKey = "error.cant_rename",
            ContinueKey = "BUTTON_OK", PlayNegativeSFX = true,
        },
        QuitGameConfirmation = new()
        {
            HeaderKey = "core.leave_game", MessageKey = "core.leave.subtitle",
            YesKey = "core.leave", NoKey = "core.cancel", QuitOnYes = true, MainAnswer = GenericMessagePopup.Response.No,
        },
        PauseOfFirstRide = QuitGameConfirmation with { HeaderKey = "barrels.pause.title", NoKey = "barrels.pause.ride_on" },
        FailedProfileRestoreError = new()
        {
            HeaderKey = "store.error.generic_title", MessageKey = "inbox.error.cant_restore_profile",
            ContinueKey = "BUTTON_OK",
        };

    public string HeaderKey { get; init; } = "";
    public string MessageKey { get; init; } = "";
    /// <summary>What stands in the places of the message.</summary>
    public object[] MessageValues { get; init; } = [];
    public string YesKey { get; init; } = "";
    public string NoKey { get; init; } = "";
    public string ContinueKey { get; init; } = "";
    public string RetryKey { get; init; } = "";
    public bool PlayNegativeSFX { get; init; }
    public bool QuitOnYes { get; init; }
    /// <summary>What Escape answers; pending stands for the mildest answer there is.</summary>
    public GenericMessagePopup.Response BackAnswer { get; init; }
    /// <summary>The leather button, where the selection begins. Pending stands for the one that agrees; name another where that loses
    /// something.</summary>
    public GenericMessagePopup.Response MainAnswer { get; init; }
    /// <summary>Shown when it is above 0.</summary>
    public int HTTPStatus { get; init; }
    /// <summary>Shown when it is not 0.</summary>
    public int ErrorCode { get; init; }
    /// <summary>For the log only.</summary>
    public string DebugMessage { get; init; } = "";

    public static GenericMessagePopupContext GenericError(bool networkError, bool canContinue, bool canRetry, string requestURL = "",
        int errorCode = 0, int httpStatus = 0) => new()
    {
        HeaderKey = networkError ? "core.error.connection_title" : "core.error",
        MessageKey = networkError ? "core.error.connection_body" : "core.generic_error_body",
        ContinueKey = canContinue ? "core.continue" : "",
        RetryKey = canRetry ? "button.retry" : "",
        PlayNegativeSFX = true,
        HTTPStatus = httpStatus,
        ErrorCode = errorCode,
        DebugMessage = requestURL,
    };
}
