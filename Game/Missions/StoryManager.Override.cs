/// <summary>Moves the progress of a storyline, for support and tests.</summary>
sealed partial class StoryManager
{
    (int Chapter, int Mission, int Objective) Position(string storyline) =>
        (GetCurrentChapterNum(storyline), GetCurrentMissionNum(storyline), GetCurrentObjectiveNum(storyline));

    /// <summary>Completes everything up to the given position, including rewards. Does nothing when the position doesn't exist.</summary>
    /// <param name="allowDecrement">Whether the progress may also go back; rewards are kept.</param>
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
            // Stops when the position doesn't change, for example because a step has no tasks.
            if (Position(storyline) == before) return;
        }
    }

    public void DebugCompleteCurrentObjective(string storyline)
    {
        foreach (var task in GetCurrentTasks(storyline)) task.IncrementProgress(task.GetTarget() - task.GetProgress());
    }

    /// <summary>Goes back one step, which then starts again.</summary>
    public void DebugDecrementCurrentObjective(string storyline)
    {
        if (GetCurrentMission(storyline) is not { } mission) return;
        Progress.AddNewStorylineProgress(storyline).HasCompletedAllAvailableMissions = false;
        if (Position(storyline) == (1, 1, 1)) return;
        int objectiveNum = GetCurrentObjectiveNum(storyline);
        // The selected objective no longer exists, and the HUD would continue to show it.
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
        s_listeners.All?.Invoke(storyline);
    }
}
