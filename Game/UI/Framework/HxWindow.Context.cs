using Quorvik.TreeFlowManager;

/// <summary>
/// A window about something that its trigger carries: a horse, a level, a question. Without that it can't open: the log has an
/// error, and the player is back where he was.
/// </summary>
abstract class HxWindow<T> : HxWindow, ISelfTriggerHandler where T : notnull
{
    /// <summary>What the window is about.</summary>
    protected T Context { get; private set; } = default!;

    /// <summary>Writes it all down: before anything can be seen, and again when the open window is asked for something else.</summary>
    protected abstract Task Fill(T context);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        await Take(context);
    }

    public Task OnTriggerToSelf(FlowContext context) => Take(context);

    Task Take(FlowContext context)
    {
        if (!context.UserDataCanCast<T>())
            throw new InvalidOperationException(
                $"Invalid {typeof(T).Name} passed to {Owner.Name}: {context.UserDataOrNull<object>() ?? "nothing"}");
        return Fill(Context = context.GetUserData<T>());
    }
}
