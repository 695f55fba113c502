namespace Quorvik.TreeFlowManager;

/// <summary>The last, the current and the next state of the flow, and an object that a trigger passes on.</summary>
public sealed class FlowContext
{
    object? m_userData;

    public FlowState? LastActiveState { get; internal set; }
    /// <summary>During a transition, the state that was entered last or from which the flow has not returned yet.</summary>
    public FlowState? CurrentTraversingState { get; internal set; }
    public FlowState? TargetActiveState { get; internal set; }

    /// <summary>False if the flow moves by itself, without a press of the player.</summary>
    public bool IsByPlayer { get; internal set; } = true;

    public bool HaveUserData => m_userData != null;

    public void ClearUserData() => m_userData = null;
    public void SetUserData<T>(T value) => m_userData = value;
    /// <summary>Throws if the object has another type. Call UserDataCanCast first, or use UserDataOrNull.</summary>
    public T GetUserData<T>() => (T)m_userData!;
    public bool UserDataCanCast<T>() => m_userData is T;
    public T? UserDataOrNull<T>() where T : class => m_userData as T;

    /// <summary>Creates a copy for work that continues while the flow moves on.</summary>
    public FlowContext Clone() => (FlowContext)MemberwiseClone();
}
