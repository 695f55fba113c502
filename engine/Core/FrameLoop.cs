using System.Diagnostics;

namespace Engine;

/// <summary>Runs one frame with all its stages.</summary>
static class FrameLoop
{
    // Stored in static fields, so that frames allocate no delegates.
    static readonly Action
        s_step = static () =>
        {
            Life.Run(Call.PreStep);
            Life.Run(Call.Step);
        },
        s_start = Life.StartAll,
        s_update = static () => Life.Run(Call.Update),
        s_waits = Loop.RunWaits,
        s_tweens = Tween.RunAll,
        s_late = static () =>
        {
            Life.StartAll();
            Life.Run(Call.Late);
            Life.StartAll();
        },
        s_end = Loop.RunEndWaits,
        s_bury = static () =>
        {
            Life.CallOnDestroy();
            FrameHooks.Free();
        };

    /// <summary>Runs a frame. The input of devices has to be read before.</summary>
    /// <param name="seconds">The length of the frame with made-up time.</param>
    public static void Run(double seconds = 0)
    {
        long begin = Stopwatch.GetTimestamp();
        Clock.Tick(seconds);
        FrameCost.Begin();
        FrameHooks.Run(Stage.Events);
        while (Clock.TakeStep()) FrameHooks.Run(Stage.Steps, s_step);
        FrameHooks.Run(Stage.Starts, s_start);
        FrameHooks.Run(Stage.Interface);
        FrameHooks.Run(Stage.Update, s_update);
        FrameHooks.Run(Stage.Tasks, s_waits);
        FrameHooks.Run(Stage.Tweens, s_tweens);
        FrameHooks.Run(Stage.Poses);
        FrameHooks.Run(Stage.Cameras);
        FrameHooks.Run(Stage.Late, s_late);
        FrameHooks.Run(Stage.Layout);
        FrameHooks.Run(Stage.Draw, s_start);
        FrameHooks.Run(Stage.End, s_end);
        FrameHooks.Run(Stage.Destroy, s_bury);
        FrameCost.End(Stopwatch.GetElapsedTime(begin).TotalSeconds);
        FrameHooks.Run(Stage.Swap);
    }
}
