/// <summary>How photo mode opens.</summary>
/// <param name="ResetCamera">The camera begins anew, and does not look where it did the last time.</param>
readonly record struct PhotoModeContext(bool ResetCamera);
