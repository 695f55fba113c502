namespace Quorvik.Windows;

/// <summary>Brings a window in or out; a component on the window's objects.</summary>
public interface IWindowTransition
{
    TransitionType SupportedTransitionType { get; }
    bool IsAnimating { get; }
    void Execute(bool onEnter);
    /// <summary>Jumps to the end.</summary>
    void Skip();
    /// <summary>Before the window is shown: enters put it where they begin, exits take back what they did last time.</summary>
    void Init();
    /// <summary>Stops where it is.</summary>
    void KillAnimation();
}

/// <summary>Which way a transition works.</summary>
[Flags]
public enum TransitionType { Enter = 1, Exit = 2, Both = 3 }

/// <summary>What a trigger carries implements this when windows are to change at once.</summary>
public interface ISkipTranstions;
