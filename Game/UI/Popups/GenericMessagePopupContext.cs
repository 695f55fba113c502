/// <summary>The text of a message and its buttons. A button without a key is left out.</summary>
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
        FailedProfileRestoreError = new()
        {
            HeaderKey = "store.error.generic_title", MessageKey = "inbox.error.cant_restore_profile",
            ContinueKey = "BUTTON_OK",
        };

    public string HeaderKey { get; init; } = "";
    public string MessageKey { get; init; } = "";
    /// <summary>The parameters of the message text.</summary>
    public object[] MessageValues { get; init; } = [];
    public string YesKey { get; init; } = "";
    public string NoKey { get; init; } = "";
    public string ContinueKey { get; init; } = "";
    public string RetryKey { get; init; } = "";
    public bool PlayNegativeSFX { get; init; }
    public bool QuitOnYes { get; init; }
    /// <summary>The answer for Escape. Pending chooses the most harmless one.</summary>
    public GenericMessagePopup.Response BackAnswer { get; init; }
    /// <summary>
    /// The answer whose button is the main button and has the focus. Pending chooses the one that agrees; set another one if agreeing loses
    /// something.
    /// </summary>
    public GenericMessagePopup.Response MainAnswer { get; init; }
    /// <summary>Shown if it is greater than 0.</summary>
    public int HTTPStatus { get; init; }
    /// <summary>Shown if it isn't 0.</summary>
    public int ErrorCode { get; init; }
    /// <summary>Only for the log.</summary>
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
