/// <summary>Moves a story to another place, for those who help players and those who test.</summary>
sealed partial class StoryManager
{
    (int Chapter, int Mission, int Objective) Position(string storyline) =>
        (GetCurrentChapterNum(storyline), GetCurrentMissionNum(storyline), GetCurrentObjectiveNum(storyline));

    /// <summary>Does all that lies between, rewards included. A place that doesn't exist changes nothing.</summary>
    /// <param name="allowDecrement">Also backwards; what was paid stays.</param>
    public void OverrideStoryLineProgress(string storyline, int chapterNum, int missionNum, int objectiveNum, bool allowDecrement)
    {
        if (Missions.GetMission(storyline, chapterNum, missionNum) is not { } target || !HasStep(target, objectiveNum)) return;
        var aim = (chapterNum, missionNum, objectiveNum);
        bool isAhead = aim.CompareTo(Position(storyline)) > 0;
        if (!isAhead && !allowDecrement) return;
        while (GetCurrentMission(storyline) != null && Position(storyline) != aim && (!isAhead || IsRunning(storyline, out _)))
        {
            var before = Position(storyline);
            if (isAhead) DebugCompleteCurrentObjective(storyline);
            else DebugDecrementCurrentObjective(storyline);
            // A step without tasks, or a missing one, leads nowhere.
            if (Position(storyline) == before) return;
        }
    }

    public void DebugCompleteCurrentObjective(string storyline)
    {
        foreach (var task in GetCurrentTasks(storyline)) task.IncrementProgress(task.GetTarget() - task.GetProgress());
    }

    /// <summary>One step back, which begins anew.</summary>
    public void DebugDecrementCurrentObjective(string storyline)
    {
        if (GetCurrentMission(storyline) is not { } mission) return;
        Progress.AddNewStorylineProgress(storyline).HasCompletedAllAvailableMissions = false;
        if (Position(storyline) == (1, 1, 1)) return;
        int objectiveNum = GetCurrentObjectiveNum(storyline);
        // Its task is gone, and the ride would show it for ever.
        LastSelectedMissionObjective = null;
        MissionTasksManager.Instance.RemoveMissionObjectiveTasks(mission.MissionID, objectiveNum, isStory: true);
        if (objectiveNum > 1) SetStorylineProgress(storyline, mission.ChapterNum, mission.MissionNum, objectiveNum - 1);
        else
        {
            var missions = Missions.GetStorylineMissions(storyline);
            int index = missions.FindLastIndex(row => row == mission);
            if (index <= 0) return;
            var before = missions[index - 1];
            SetStorylineProgress(storyline, before.ChapterNum, before.MissionNum, LastStepOf(before));
        }
        foreach (string guid in Progress.GetCurrentObjectiveGUIDs(storyline)) MissionTasksManager.Instance.RemoveMissionTaskByGUID(guid);
        CreateMissingTasks(storyline);
        s_wentOn.All?.Invoke(storyline);
    }
}
