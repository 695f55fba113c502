using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>A message about the progress or completion of a task, in the style of the story or of daily missions.</summary>
sealed class MissionToastUI : Component
{
    const float PictureSize = 52;

    readonly MissionObjectiveComposite m_missionObjectiveComposite = new();
    readonly APlayerTaskMissionObjectiveComposite m_missionTaskObjectiveComposite = new();
    SceneObject m_missionCompleteUI = null!, m_missionIncompleteUI = null!;

    public static Box Build(MissionLook look, out MissionToastUI toast)
    {
        toast = new();
        var sentence = Ui.Label("", TextSize.Label, Align.Left, Palette.Cream);
        sentence.Add(new MissionObjectiveDescUI(sentence.Get<ASmartText>()!));
        return new("Mission")
        {
            toast, toast.m_missionObjectiveComposite, toast.m_missionTaskObjectiveComposite,
            new Row { Spacing = Gap.Base, Alignment = Align.Left },
            MissionObjectiveIconUI.Build(PictureSize),
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width },
                sentence,
                (toast.m_missionIncompleteUI = PlayerTaskProgressUI.Build(look.Fill, "groove", Palette.Cream)),
                (toast.m_missionCompleteUI = Done()),
            },
        };
    }

    /// <summary>Hidden when the task is null or its table row is missing.</summary>
    public void Init(APlayerTaskMissionObjective? task)
    {
        Owner.Active = false;
        if (task == null) return;
        var row = BalancingManager.Get<MissionObjectiveTable>().GetMissionObjectives(task.MissionID, task.ObjectiveNum)
            .Find(row => row.ObjectiveID == task.ObjectiveID);
        if (row == null)
        {
            Log.Error(LogID.MISSION, "Couldn't find MissionObjective for toast. MissionID: {0}, ObjectiveNum: {1}", task.MissionID,
                task.ObjectiveNum);
            return;
        }
        Owner.Active = true;
        m_missionCompleteUI.Active = task.IsComplete();
        m_missionIncompleteUI.Active = !task.IsComplete();
        m_missionObjectiveComposite.Show(row);
        m_missionTaskObjectiveComposite.Show(task);
    }

    static Box Done() => new("Done")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left },
        new Box("Tick") { new LayoutElement { Preferred = new(26) }, Skin.Picture(Skin.LineIcon("tick"), Palette.MossLight) },
        Ui.Label(Words.Of("missions.done"), TextSize.Small, Align.Left, Palette.MossLight),
    };
}
