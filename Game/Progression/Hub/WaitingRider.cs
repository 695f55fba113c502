using RiderMotion;

/// <summary>Lets the player stroke her horse now and then.</summary>
sealed class WaitingRider : Component
{
    const float Strokes = 3.4f;

    static readonly MinMax s_pause = new(6, 14);

    protected override void OnEnable() => Run(Wait);

    async Task Wait(CancellationToken stop)
    {
        var gestures = Owner.Get<AvatarGestures>()!;
        while (Owner.IsActive)
        {
            await Loop.Delay(s_pause.Any(), TimeKind.Real, stop);
            gestures.Do(Gesture.Stroke, Strokes);
        }
    }
}
