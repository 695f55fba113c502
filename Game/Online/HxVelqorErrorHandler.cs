using Hx.CrashReport;
using Quorvik.Backend;
using Quorvik.Core.Logging;

/// <summary>Tells the player that a request has failed, and asks whether to try again.</summary>
sealed class HxVelqorErrorHandler : VelqorRequestErrorHandler
{
    readonly List<string> m_alwaysSilentlyContinueURLs = ["/time"];

    public static int ForceMustRetryCount { get; set; }
    public static int SilentContinueCount { get; set; }
    /// <summary>True while the game can't continue without an answer.</summary>
    public static bool ForceMustRetry => ForceMustRetryCount > 0;
    /// <summary>True while errors should be ignored silently.</summary>
    public static bool SilentContinue => SilentContinueCount > 0;

    protected override Task<ErrorResponses> ShowNetworkErrorAsync(Request request, IResponse<Error> response) =>
        ShowErrorPopup(request, response, true);
    protected override Task<ErrorResponses> ShowUnhandledErrorAsync(Request request, IResponse<Error> response) =>
        ShowErrorPopup(request, response, false);

    async Task<ErrorResponses> ShowErrorPopup(Request request, IResponse<Error> response, bool networkError)
    {
        int code = (int)(response.Status?.ResponseErrorCode ?? Error.None);
        long httpStatus = response.Status?.HttpStatusCode ?? 0;
        string line = $"HxVelqorErrorHandler::ShowErrorPopup. networkError: {networkError}, ForceMustRetry: {ForceMustRetry}, "
            + $"URL: {request.URL}, ResponseErrorCode: {code}, HTTPStatus: {httpStatus}";
        Log.Info(LogID.HX_CORE, "{0}", line);
        if (m_alwaysSilentlyContinueURLs.Contains(request.URL))
        {
            Log.Info(LogID.HX_CORE, "HxVelqorErrorHandler::ShowErrorPopup: URL is always silently continue...");
            return ErrorResponses.Continue;
        }
        if (SilentContinue && !ForceMustRetry)
        {
            Log.Info(LogID.HX_CORE, "HxVelqorErrorHandler::ShowErrorPopup: Silent continue...");
            return ErrorResponses.Continue;
        }
        CrashReportManager.SendCrashLog(line);
        var answer = await GenericMessagePopup.Instance.ShowMessage(
            GenericMessagePopupContext.GenericError(networkError, !ForceMustRetry, true, request.URL, code, (int)httpStatus));
        return answer == GenericMessagePopup.Response.Retry ? ErrorResponses.Retry : ErrorResponses.Continue;
    }

    [AtStart]
    static void Reset() => ForceMustRetryCount = SilentContinueCount = 0;
}
