/// <summary>The arguments with which photo mode is opened.</summary>
/// <param name="ResetCamera">Resets the camera; otherwise it keeps the settings of the last time.</param>
readonly record struct PhotoModeContext(bool ResetCamera);
