using Quorvik.UI;

/// <summary>Hands an objective to all views below.</summary>
sealed class MissionObjectiveComposite : AInformationComposite<MissionObjective>;

/// <summary>Hands a task to all views below.</summary>
sealed class APlayerTaskMissionObjectiveComposite : AInformationComposite<APlayerTaskMissionObjective>;
