using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Keeps the screen from turning off while at least one caller needs it.</summary>
public static class SleepSupressionScope
{
    static int s_supressionCount;

    public static void Push()
    {
        if (s_supressionCount == 0)
        {
            Log.Info(LogID.PLATFORM, "Suppressing sleep timeout");
            App.KeepAwake = true;
        }
        s_supressionCount++;
        Log.Verbose(LogID.PLATFORM, "SleepSupressionScope.Push = {0}", s_supressionCount);
    }

    public static void Pop()
    {
        s_supressionCount--;
        if (s_supressionCount == 0)
        {
            Log.Info(LogID.PLATFORM, "Restoring sleep timeout");
            App.KeepAwake = false;
        }
        Log.Verbose(LogID.PLATFORM, "SleepSupressionScope.Pop = {0}", s_supressionCount);
        if (s_supressionCount >= 0) return;
        Log.Error(LogID.PLATFORM, "Sleep Suppression is < 0! {0}", s_supressionCount);
        s_supressionCount = 0;
    }

    [AtStart]
    static void Reset()
    {
        s_supressionCount = 0;
        App.KeepAwake = false;
    }
}
