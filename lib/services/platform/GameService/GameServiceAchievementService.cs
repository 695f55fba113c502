using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.PlatformServices.GameService;

/// <summary>Reports achievements to the game service, in percent.</summary>
[GameServicePlatform]
public sealed class GameServiceAchievementService : AAchievementService
{
    protected override async Task<bool> IsAchievementUnlocked(IPlatformID id)
    {
        string name = NameOf(id);
        var all = await GameServices.Current.LoadAchievements();
        return all?.FirstOrDefault(one => one.Id == name) is { IsCompleted: true };
    }

    protected override Task<bool> UnlockAchievement(IPlatformID id)
    {
        Log.Info(LogID.GAME_SERVICE, "GameServiceAchievementService::Unlock Achievement {0}", NameOf(id));
        return ReportProgress(id, 100);
    }

    protected override Task<bool> UpdateAchievementProgression(IPlatformID id, UserStatReference requirement, float statValue)
    {
        double percent = CalculatePercent(requirement, statValue);
        Log.Info(LogID.GAME_SERVICE, "GameServiceAchievementService::Report Progress Achievement {0}, {1}, {2}", NameOf(id), statValue,
            percent);
        return ReportProgress(id, percent);
    }

    /// <summary>Without a required value, statValue is already a fraction from 0 to 1.</summary>
    internal static double CalculatePercent(UserStatReference requirement, double statValue)
    {
        double required = requirement.StatValue switch
        {
            AStatValueType<int> whole => whole.Value,
            AStatValueType<float> part => part.Value,
            _ => 0,
        };
        return required > 0 ? Math.Clamp(statValue / required * 100, 0, 100) : statValue * 100;
    }

    static string NameOf(IPlatformID id) => ((StringPlatformID)id).Value;

    static async Task<bool> ReportProgress(IPlatformID id, double percent)
    {
        string name = NameOf(id);
        if (name.Length == 0) return false;
        bool isDone = await GameServices.Current.ReportProgress(name, percent);
        if (!isDone) Log.Warning(LogID.GAME_SERVICE, "GameServiceAchievementService::ReportProgress::Failed for {0}", name);
        return isDone;
    }
}
