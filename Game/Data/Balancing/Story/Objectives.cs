/// <summary>What the player must do in a step. IDs are unique across all tables of objectives. Increments of stars are fifths.</summary>
abstract record AObjective
{
    public string ID { get; init; } = "";
    /// <summary>How many times it must be done. At least 1, because the objective would otherwise be complete from the start.</summary>
    public virtual int Target => 1;
}

interface IObjectiveTable
{
    IEnumerable<AObjective> Objectives { get; }
}

abstract class AObjectiveTable<TRow>() : ABalancingDataTable<TRow>(row => row.ID), IObjectiveTable where TRow : AObjective
{
    IEnumerable<AObjective> IObjectiveTable.Objectives => Rows;

    /// <summary>Returns null when the objective is of another kind.</summary>
    public TRow? GetObjective(string id) => TryGet(id, out var row) ? row : null;
}

sealed record BarrelRacingScoreObjective : AObjective
{
    public int StarIncrementTarget { get; init; }
    public int NumTimes { get; init; } = 1;
    public override int Target => NumTimes;
}

sealed record TimeTrialScoreObjective : AObjective
{
    public int StarIncrementTarget { get; init; }
    public int NumTimes { get; init; } = 1;
    public override int Target => NumTimes;
}

sealed record DressUpScoreObjective : AObjective
{
    public int StarIncrementTarget { get; init; }
    public int NumTimes { get; init; } = 1;
    public override int Target => NumTimes;
}

sealed record CollectIngredientsObjective : AObjective
{
    public int Amount { get; init; }
    public string ItemID { get; init; } = "";
    public override int Target => Amount;
}

sealed record CustomDressUpObjective : AObjective
{
    public string CompID { get; init; } = "";
    public int StarIncrementTarget { get; init; }
    public string RequiredCustomHorseID { get; init; } = "";
}

sealed record CustomFlagChaseObjective : AObjective
{
    public string RaceID { get; init; } = "";
    public string TagListID { get; init; } = "";
    public int StarIncrementTarget { get; init; }
    public int AIDifficultyAdjustment { get; init; }
    public string NameOverrideKey { get; init; } = "";
    public string RequiredCustomHorseID { get; init; } = "";
}

/// <summary>Actions for daily missions: finishing a rehab task, scouting (with or without a charm), and buying a cosmetic.</summary>
enum DailyAction { None = -1, RehabTask, Scout, UseCharm, BuyCosmetic }

sealed record DoActionObjective : AObjective
{
    public DailyAction Action { get; init; } = DailyAction.None;
    public int RequiredCount { get; init; } = 1;
    public override int Target => RequiredCount;
}

sealed record EarnObjective : AObjective
{
    public int Amount { get; init; }
    /// <summary>The name of a currency, "ImpactXP" for the player's XP, or "ClosetXP".</summary>
    public string EarnType { get; init; } = "None";
    public override int Target => Amount;
}

sealed record SpendObjective : AObjective
{
    public int Amount { get; init; }
    /// <summary>The name of a currency or an energy.</summary>
    public string SpendType { get; init; } = "None";
    public override int Target => Amount;
}

sealed record EarnStarsObjective : AObjective
{
    public int StarIncrements { get; init; }
    public int Stars => StarIncrements / 5;
    public override int Target => Stars;
}

sealed record ImproveTraitObjective : AObjective
{
    public int NumTimes { get; init; } = 1;
    /// <summary>-1 for any.</summary>
    public int RequiredTraitLevel { get; init; } = -1;
    public string CustomHorseID { get; init; } = "";
    public int CustomHorseTargetTraitNum { get; init; }
    public override int Target => NumTimes;
}

enum PhotoTargetType { UNKNOWN = -1, Horse = 1, Bird, Butterfly, Fish, Rabbit, Fox, Racoon, Deer }

sealed record PhotoObjective : AObjective
{
    public int Amount { get; init; } = 1;
    public PhotoTargetType PhotoTarget { get; init; } = PhotoTargetType.UNKNOWN;
    public IReadOnlyList<string> RequiredData { get; init; } = [];
    /// <summary>How many of them must be in one picture.</summary>
    public int TargetQuantity { get; init; } = 1;
    /// <summary>Text key for what must be photographed.</summary>
    public string TargetStringKey { get; init; } = "";
    public string AreaID { get; init; } = "";
    public override int Target => Amount;
}

sealed record PlayGameModeObjective : AObjective
{
    public int NumTimes { get; init; } = 1;
    public bool TimeTrial { get; init; }
    public bool DressUp { get; init; }
    public bool BarrelRacing { get; init; }
    public bool FlagChase { get; init; }

    public int GetNumModeOptions() => (TimeTrial ? 1 : 0) + (DressUp ? 1 : 0) + (BarrelRacing ? 1 : 0) + (FlagChase ? 1 : 0);
    public override int Target => NumTimes;
}

/// <summary>Value of the sound parameter for a point of interest in the story.</summary>
enum StoryPOIAudioParameter { General, VodozuvIdi, Oswic, Horse }

/// <summary>Several rows can share an ID; together they list the places of one objective.</summary>
sealed record PointOfInterestObjective : AObjective
{
    public string PointOfInterestID { get; init; } = "";
    /// <summary>Whether the map shows only a circle around the place.</summary>
    public bool IsSearch { get; init; }
    /// <summary>Extra radius in metres for places that are searched for together; -1 for the default.</summary>
    public float SearchRadiusAddOverride { get; init; } = -1;
    public string ConvoID { get; init; } = "";
    public ConversationCharacter ConvoCharacter { get; init; }
    public string ClueTitleKey { get; init; } = "";
    public string ClueDescKey { get; init; } = "";
    public string ClueImage { get; init; } = "";
    public StoryPOIAudioParameter AudioParameter { get; init; }
}

sealed record RescueHorseWithTagsObjective : AObjective
{
    public enum RequiredAction { Undefined, Scout, Befriend, Rescue, AddToStables }

    public RequiredAction Action { get; init; }
    public IReadOnlyList<string> TagList { get; init; } = [];
    public int NumTimes { get; init; } = 1;
    /// <summary>The number of horses in the next scouting that are forced to match.</summary>
    public int ForceScoutedVisualsHaveTagNumHorses { get; init; }
    public string CustomHorseID { get; init; } = "";
    public IReadOnlyList<string> CustomHorseSpawnPoints { get; init; } = [];
    public int CustomHorseMinDistance { get; init; }
    public override int Target => NumTimes;
}

sealed record TalkObjective : AObjective
{
    public string ConvoID { get; init; } = "";
    public string DefaultDescCharacterNameKey { get; init; } = "";
    /// <summary>Where the character waits for the player in the valley.</summary>
    public string PointOfInterestID { get; init; } = "";
    public ConversationCharacter ConvoCharacter { get; init; }
}

sealed record TradeObjective : AObjective
{
    /// <summary>The item that must be made; empty for any.</summary>
    public string OutputItemID { get; init; } = "";
    public int NumTimes { get; init; } = 1;
    public override int Target => NumTimes;
}

sealed class BarrelRacingScoreObjectiveTable : AObjectiveTable<BarrelRacingScoreObjective>;
sealed class TimeTrialScoreObjectiveTable : AObjectiveTable<TimeTrialScoreObjective>;
sealed class DressUpScoreObjectiveTable : AObjectiveTable<DressUpScoreObjective>;
sealed class CollectIngredientsObjectiveTable : AObjectiveTable<CollectIngredientsObjective>;
sealed class CustomDressUpObjectiveTable : AObjectiveTable<CustomDressUpObjective>;
sealed class CustomFlagChaseObjectiveTable : AObjectiveTable<CustomFlagChaseObjective>;
sealed class DoActionObjectiveTable : AObjectiveTable<DoActionObjective>;
sealed class EarnObjectiveTable : AObjectiveTable<EarnObjective>;
sealed class SpendObjectiveTable : AObjectiveTable<SpendObjective>;
sealed class EarnStarsObjectiveTable : AObjectiveTable<EarnStarsObjective>;
sealed class ImproveTraitObjectiveTable : AObjectiveTable<ImproveTraitObjective>;
sealed class PhotoObjectiveTable : AObjectiveTable<PhotoObjective>;
sealed class PlayGameModeObjectiveTable : AObjectiveTable<PlayGameModeObjective>;
sealed class RescueHorseWithTagsObjectiveTable : AObjectiveTable<RescueHorseWithTagsObjective>;
sealed class TalkObjectiveTable : AObjectiveTable<TalkObjective>;
sealed class TradeObjectiveTable : AObjectiveTable<TradeObjective>;

sealed class PointOfInterestObjectiveTable : AObjectiveTable<PointOfInterestObjective>
{
    internal override IEnumerable<string> RowIDs => base.RowIDs.Distinct();

    public List<PointOfInterestObjective> GetObjectives(string id) => All(row => row.ID == id);
}
