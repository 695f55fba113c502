using Quorvik.UI;

/// <summary>The root of all that shows one mission.</summary>
sealed class StoryMissionComposite : AInformationComposite<StoryMission>;

/// <summary>The root of all that shows what a mission asks for.</summary>
sealed class MissionObjectiveComposite : AInformationComposite<MissionObjective>;

/// <summary>The root of all that shows how far the player has come with it.</summary>
sealed class APlayerTaskMissionObjectiveComposite : AInformationComposite<APlayerTaskMissionObjective>;

/// <summary>Hands somebody who talks to all views below.</summary>
sealed class NPCPortraitSetupComposite : AInformationComposite<NPCPortraitSetup>;
