namespace Quorvik.TreeFlowManager;

/// <summary>Where the flow comes from, stands and goes, and the one object that a trigger carries.</summary>
public sealed class FlowContext
{
    object? m_userData;

    public FlowState? LastActiveState { get; internal set; }
    /// <summary>The state that was pushed last, or that the flow still stands on.</summary>
    public FlowState? CurrentTraversingState { get; internal set; }
    public FlowState? TargetActiveState { get; internal set; }

    public bool HaveUserData => m_userData != null;

    public void ClearUserData() => m_userData = null;
    public void SetUserData<T>(T value) => m_userData = value;
    /// <summary>Throws when the object is of another type; ask UserDataCanCast before, or take UserDataOrNull.</summary>
    public T GetUserData<T>() => (T)m_userData!;
    public bool UserDataCanCast<T>() => m_userData is T;
    public T? UserDataOrNull<T>() where T : class => m_userData as T;

    /// <summary>For work that goes on while the flow moves elsewhere.</summary>
    public FlowContext Clone() => (FlowContext)MemberwiseClone();
}
