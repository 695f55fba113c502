using Quorvik.Core.Logging;

/// <summary>Checks what players write for others to read.</summary>
static class VelqorUtils
{
    const char Replacement = '*';

    /// <summary>False for a name that isn't fit for the dale; the player has been told.</summary>
    public static async Task<bool> ValidateUserInputText(string text)
    {
        if (HxVelqorManager.HxInstance.GetService<HxPurifyService>() is not { } service) return false;
        string? purified;
        try
        {
            using var _ = new BlockingAsyncScope(0);
            purified = await service.PurifyString(text, Replacement);
        }
        catch (OperationCanceledException)
        {
            Log.Info(LogID.ONLINE, "Nobody is logged in, so no name can be checked.");
            return false;
        }
        if (purified == null) return false;
        if (purified == text) return true;
        await GenericMessagePopup.Instance.ShowMessage(GenericMessagePopupContext.BadWordError);
        return false;
    }
}
