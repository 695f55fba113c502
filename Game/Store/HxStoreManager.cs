using Quorvik.Core;

/// <summary>Will take purchases.</summary>
sealed class HxStoreManager : SimpleSingleton<HxStoreManager>
{
    public bool IsReady => false;
}
