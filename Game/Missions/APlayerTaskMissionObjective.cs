/// <summary>Will follow one objective of a mission.</summary>
abstract class APlayerTaskMissionObjective
{
    public abstract string MissionID { get; }
    public abstract string ObjectiveID { get; }
    public abstract int ObjectiveNum { get; }
    /// <summary>By which a horse's trait grows; no mission asks for it.</summary>
    public virtual bool IsTraitLevelUpTask => false;
    /// <summary>What statistics call the task of a trait.</summary>
    public virtual string QemDescription => "";
}

/// <summary>Will lead the player to places.</summary>
abstract class PlayerTaskPointOfInterest : APlayerTaskMissionObjective
{
    /// <summary>The circle around several places that are searched for together.</summary>
    public abstract Vector3 UncertaintyCenter { get; }
    public abstract float UncertaintyRadius { get; }
}

/// <summary>Will ask the player to talk to somebody.</summary>
abstract class PlayerTaskTalkObjective : APlayerTaskMissionObjective;
