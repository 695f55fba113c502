using Quorvik.Core.KVS;

/// <summary>How far the player has come in each story; all counts begin at 1.</summary>
sealed class StoryProgressModel : ARecord
{
    [Saved("m_storylineProgress")] public RecordMap<string, StorylineProgress> Storylines { get; } = [];

    /// <summary>Every story begins somewhere.</summary>
    public void InitStorylineProgress(IEnumerable<string> storylines)
    {
        foreach (string storyline in storylines) AddNewStorylineProgress(storyline);
    }

    /// <summary>What there is already stays.</summary>
    public StorylineProgress AddNewStorylineProgress(string storyline)
    {
        if (!Storylines.TryGetValue(storyline, out var progress)) Storylines[storyline] = progress = new() { Storyline = storyline };
        return progress;
    }

    /// <summary>Its beginning when the player has not come to it; asking begins nothing.</summary>
    public int GetCurrentChapterNum(string storyline) => Storylines.GetValueOrDefault(storyline)?.ChapterNum ?? 1;
    public int GetCurrentMissionNum(string storyline) => Storylines.GetValueOrDefault(storyline)?.MissionNum ?? 1;
    public int GetCurrentObjectiveNum(string storyline) => Storylines.GetValueOrDefault(storyline)?.ObjectiveNum ?? 1;
    public IReadOnlyList<string> GetCurrentObjectiveGUIDs(string storyline) =>
        Storylines.GetValueOrDefault(storyline)?.CurrentObjectiveGUIDs ?? [];
    public bool HasCompletedAllAvailableMissions(string storyline) =>
        Storylines.GetValueOrDefault(storyline)?.HasCompletedAllAvailableMissions ?? false;

    public sealed class StorylineProgress : ARecord
    {
        [Saved("Storyline")] public string Storyline { get; init; } = "";
        [Saved] public bool HasCompletedAllAvailableMissions { get; set => Set(ref field, value); }
        [Saved] public int ChapterNum { get; set => Set(ref field, value); } = 1;
        [Saved] public int MissionNum { get; set => Set(ref field, value); } = 1;
        [Saved] public int ObjectiveNum { get; set => Set(ref field, value); } = 1;
        [Saved] public RecordList<string> CurrentObjectiveGUIDs { get; } = [];

        public void SetCurrentProgress(int chapterNum, int missionNum, int objectiveNum, IEnumerable<string> objectiveGUIDs)
        {
            (ChapterNum, MissionNum, ObjectiveNum) = (chapterNum, missionNum, objectiveNum);
            CurrentObjectiveGUIDs.Replace(objectiveGUIDs);
        }
    }
}
