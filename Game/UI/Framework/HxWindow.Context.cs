using Quorvik.TreeFlowManager;

/// <summary>
/// Base class of windows that need an argument, such as a horse. Without it the window doesn't open: an error is logged, and the player
/// returns to the former screen.
/// </summary>
abstract class HxWindow<T> : HxWindow, ISelfTriggerHandler where T : notnull
{
    /// <summary>The argument with which the window was opened.</summary>
    protected T Context { get; private set; } = default!;

    /// <summary>
    /// Shows the argument. Called before the window becomes visible, and again if it is opened with another argument while it is already
    /// open.
    /// </summary>
    protected abstract Task Fill(T context);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        await UseContext(context);
    }

    public Task OnTriggerToSelf(FlowContext context) => UseContext(context);

    Task UseContext(FlowContext context)
    {
        if (!context.UserDataCanCast<T>())
            throw new InvalidOperationException(
                $"Invalid {typeof(T).Name} passed to {Owner.Name}: {context.UserDataOrNull<object>() ?? "nothing"}");
        return Fill(Context = context.GetUserData<T>());
    }
}
