using Quorvik.UI;

/// <summary>Passes a mission to all views below it.</summary>
sealed class StoryMissionComposite : AInformationComposite<StoryMission>;

/// <summary>Passes an objective to all views below it.</summary>
sealed class MissionObjectiveComposite : AInformationComposite<MissionObjective>;

/// <summary>Passes a task to all views below it.</summary>
sealed class APlayerTaskMissionObjectiveComposite : AInformationComposite<APlayerTaskMissionObjective>;

/// <summary>Passes the look of a character to all views below it.</summary>
sealed class NPCPortraitSetupComposite : AInformationComposite<NPCPortraitSetup>;
