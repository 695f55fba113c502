using Quorvik.UI;

/// <summary>Shows an icon for each possibility that counts: game modes, or properties of a horse.</summary>
sealed class WhatCountsUI : Component, IInformationView<MissionObjective>
{
    const float Width = 160, PictureSize = 72;

    public static Box Build() => new("What counts") { new Row { Spacing = Gap.Base, Alignment = Align.Centre }, new WhatCountsUI() };

    public void Show(MissionObjective objective)
    {
        Owner.DestroyChildren();
        switch (MissionTasksManager.GetObjectiveDef(objective.ObjectiveID))
        {
            case PlayGameModeObjective row:
                if (row.DressUp) Add("rosette", "game_modes.dress_up.title");
                if (row.TimeTrial) Add("stopwatch", "game_modes.time_trials.title");
                if (row.BarrelRacing) Add("barrel", "game_modes.barrel_racing.title");
                if (row.FlagChase) Add("flag", "game_modes.npc_racing.title");
                break;
            case RescueHorseWithTagsObjective row:
                foreach (var tag in TagManager.GetTags(row.TagList))
                {
                    Owner.Add(TagUI.Build(out var chip));
                    chip.Init(tag, useStoryObjectiveColours: false, row.Action);
                }
                break;
        }
        Owner.Active = Transform.Count > 0;
    }

    void Add(string icon, string nameKey) => Owner.Add(new Box(icon)
    {
        new LayoutElement { Preferred = new(Width, -1) },
        new Column { Spacing = Gap.Tight, Alignment = Align.Top },
        Ui.Portrait(icon, PictureSize, "linen"),
        Ui.Label(Words.Of(nameKey), TextSize.Small),
    });
}
