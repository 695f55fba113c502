namespace Content;

/// <summary>Finds conversations that refer to missing expressions, places or pictures, and missions with missing steps.</summary>
static class StoryChecks
{
    /// <param name="fault">Called with the table, the row and the error.</param>
    public static void Check(IReadOnlyDictionary<string, ABalancingDataTable> tables, Action<string, string, string> fault)
    {
        foreach (var (number, step) in Rows<ConversationTable, Conversation>(tables).Index())
        {
            void Report(string what) => fault(nameof(ConversationTable), $"row {number + 1} ({step.ConversationID})", what);
            if (step.Background2D is { Length: > 0 } place && place != ConversationPopup.NoBackground
                && !StoryPictures.Backgrounds.Contains(place)) Report($"there is no background \"{place}\"");
            if (step.ImageInsertID is { Length: > 0 } picture && !StoryPictures.Inserts.Contains(picture))
                Report($"there is no picture \"{picture}\"");
            foreach (var (setup, position) in step.CharacterSetups)
            {
                if (position.Length > 0 && !ConversationPopup.Positions.Contains(position))
                    Report($"there is no position \"{position}\"");
                CheckLook(setup, Report);
            }
        }
        foreach (var talk in Rows<ConversationTable, Conversation>(tables).GroupBy(step => step.ConversationID)) CheckHands(talk, fault);
        foreach (var mission in Rows<StoryMissionTable, StoryMission>(tables))
            CheckLook(mission.CharacterSetup, what => fault(nameof(StoryMissionTable), mission.MissionID, what));
        var objectives = Rows<MissionObjectiveTable, MissionObjective>(tables).Where(row => !row.Deprecated);
        foreach (var mission in objectives.GroupBy(row => row.MissionID))
        {
            var steps = mission.Select(row => row.ObjectiveNum).ToHashSet();
            for (int step = 1; step < steps.Max(); step++)
                if (!steps.Contains(step)) fault(nameof(MissionObjectiveTable), mission.Key, $"it has no step {step}");
        }
    }

    /// <summary>Finds people whose things, such as Pimsy's ledger, disappear from their hands and return later.</summary>
    static void CheckHands(IGrouping<string, Conversation> talk, Action<string, string, string> fault)
    {
        var poses = talk.SelectMany(step => step.CharacterSetups).Where(person => person.Setup.Pose.Length > 0)
            .GroupBy(person => person.Setup.Character, person => person.Setup.Pose);
        foreach (var person in poses)
        {
            string own = PortraitFrame.Stances.GetValueOrDefault(person.Key, PortraitFrame.Standing);
            var later = person.SkipWhile(pose => pose != own).SkipWhile(pose => pose == own);
            if (later.Contains(own)) fault(nameof(ConversationTable), talk.Key, $"{person.Key} has empty hands for a while");
        }
    }

    static void CheckLook(NPCPortraitSetup setup, Action<string> tell)
    {
        if (setup.Character == ConversationCharacter.None) return;
        string own = PortraitFrame.Stances.GetValueOrDefault(setup.Character, PortraitFrame.Standing);
        Check("pose", setup.Pose, PortraitFrame.Standing, own);
        Check("expression", setup.Expression, PortraitFrame.Expressions);
        Check("look of the eyes", setup.Eyes, [NPCPortraitSetup.EYES_SIDE_ID, .. PortraitFrame.Eyesight]);
        Check("side to face", setup.Facing, NPCPortraitSetup.FACING_LEFT, NPCPortraitSetup.FACING_RIGHT);
        if (setup.Hat == NPCPortraitSetup.HAT_ON && !PortraitFrame.HasHat(setup.Character)) tell($"{setup.Character} has no hat");

        void Check(string kind, string value, params IEnumerable<string> known)
        {
            if (value.Length > 0 && !known.Contains(value)) tell($"{setup.Character} has no {kind} \"{value}\"");
        }
    }

    static IReadOnlyList<TRow> Rows<TTable, TRow>(IReadOnlyDictionary<string, ABalancingDataTable> tables)
        where TTable : ABalancingDataTable<TRow> where TRow : class =>
        tables.GetValueOrDefault(typeof(TTable).Name) is TTable table ? table.Rows : [];
}
