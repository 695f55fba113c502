using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>Describes the tasks of traits, and opens the screens where they can be done.</summary>
sealed partial class HorseTraitLevelUpTasksManager
{
    /// <summary>Selects the horse with the trait for the next ride.</summary>
    public static void LevelUpTaskDeeplink(APlayerTaskMissionObjective task)
    {
        PlayerHorseManager.Instance.SetCurrentRidingHorse(task.TraitHorseID);
        switch (task.GetTaskType())
        {
            case PlayerTaskType.RescueHorseWithTags: Open("ScoutScreen"); break;
            case PlayerTaskType.PlayGameModes or PlayerTaskType.Earn or PlayerTaskType.EarnStars or PlayerTaskType.QuickTurn
                or PlayerTaskType.RideInTerrain or PlayerTaskType.Sprint:
                DeeplinkBasedOnGameMode(task, rideIfGameModeAny: false);
                break;
            case PlayerTaskType.CollectIngredients: RideFreely(); break;
            case PlayerTaskType.Spend: GameModesScreen.Launch(withLoadingScreen: true); break;
            case PlayerTaskType.CollectFlags: Open("FlagChaseSelectScreen"); break;
            case PlayerTaskType.TimeTrialGates: Open("TimeTrialSelectScreen"); break;
            case PlayerTaskType.TurnBarrels: Open("BarrelRacingSelectScreen"); break;
            case var type: Log.Error(LogID.TRAITS, "Unsupported Trait Level Up Task Type: {0}", type); break;
        }
    }

    public static void DeeplinkBasedOnGameMode(APlayerTaskMissionObjective task, bool rideIfGameModeAny)
    {
        switch (task.GameMode)
        {
            case GameMode.TimeTrials: Open("TimeTrialSelectScreen"); break;
            case GameMode.FlagChase: Open("FlagChaseSelectScreen"); break;
            case GameMode.StyleEvent:
                DressUpCompSelectScreen.Launch(DressUpCompSelectScreen.ScreenMode.CurrentComps, loadingScreen: true);
                break;
            case GameMode.BarrelRacing: Open("BarrelRacingSelectScreen"); break;
            case GameMode.Any when !rideIfGameModeAny: GameModesScreen.Launch(withLoadingScreen: true); break;
            case GameMode.Any or GameMode.Befriending: RideFreely(); break;
            case var mode: Log.Error(LogID.TRAITS, "Unhandle GameMode: {0}", mode); break;
        }
    }

    /// <summary>Empty for tasks that traits don't use.</summary>
    public static string GetTaskDescription(APlayerTaskMissionObjective task)
    {
        if (KeyOf(task) is { } key)
            return LocalisationManager.Instance.TranslateWithParameter(key,
                Utils.GetNumberString((long)MathF.Round(task.GetTarget(), MidpointRounding.ToEven)));
        Log.Error(LogID.TRAITS, "Unsupported Horse Trait Level Up Task Type: {0}", task.GetTaskType());
        return "";
    }

    public static string GetBondLevelDescription(int requiredBondLevel) =>
        LocalisationManager.Instance.TranslateWithParameter("traits.bond_level_requirement", Utils.GetNumberString(requiredBondLevel));

    static string? KeyOf(APlayerTaskMissionObjective task)
    {
        string mode = task.GameMode.ToString().ToLowerInvariant();
        return task.GetTaskType() switch
        {
            PlayerTaskType.RescueHorseWithTags => "missions.objective.default_desc.befriend_tags.multiple_horses.any_tags",
            PlayerTaskType.PlayGameModes => $"missions.trait_task.complete_game_mode_{mode}",
            PlayerTaskType.Earn => $"missions.objective.default_desc.earn_sc_{mode}",
            PlayerTaskType.CollectIngredients => "missions.objective.default_desc.collect_ingredients",
            PlayerTaskType.EarnStars => $"missions.trait_task.earn_stars_{mode}",
            PlayerTaskType.Spend => "missions.objective.default_desc.spend_game_mode_token",
            PlayerTaskType.CollectFlags => "missions.trait_task.flag_chase_flags",
            PlayerTaskType.QuickTurn => $"missions.trait_task.quick_turns_{mode}",
            PlayerTaskType.RideInTerrain => $"missions.trait_task.ride_in_terrain_{Terrain(task)}",
            PlayerTaskType.Sprint => $"missions.trait_task.sprint_distance_{mode}",
            PlayerTaskType.TimeTrialGates => "missions.trait_task.time_trial_gates",
            PlayerTaskType.TurnBarrels => "missions.trait_task.turn_barrels",
            _ => null,
        };
    }

    static string Terrain(APlayerTaskMissionObjective task) =>
        ((GroundType)task.GetJSONDataNumericValue(PlayerTaskRideInTerrainObjective.TERRAIN_KEY, 0)).ToString().ToLowerInvariant();

    static void Open(string place) => FlowManager.Instance.Trigger(place, true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    static void RideFreely() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);
}
