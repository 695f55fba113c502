using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows the progress of a task as numbers, as a bar, or both.</summary>
sealed class PlayerTaskProgressUI(ASmartText? progressText, ImageSlicedFilled? progressBarFill) : Component,
    IInformationView<APlayerTaskMissionObjective>
{
    (int Progress, int Target, string Language) m_shown = (-1, -1, "");

    /// <summary>Builds a bar followed by the numbers.</summary>
    public static Box Build(string fill, string track, Colour figures)
    {
        var progress = Ui.Progress(0, out var bar, fill, track);
        // The bar uses the space that the numbers leave.
        var room = progress.Get<LayoutElement>()!;
        (room.Preferred, room.Flexible) = (new(40, 16), new(1, -1));
        return new("Progress")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left },
            progress,
            Ui.Label("", TextSize.Small, Align.Right, figures).As(out var text),
            new PlayerTaskProgressUI(text.Get<ASmartText>(), bar),
        };
    }

    public void Show(APlayerTaskMissionObjective task)
    {
        progressBarFill?.FillAmount = Math.Clamp(task.GetProgress() / task.GetTarget(), 0, 1);
        // Called in every frame for some tasks, so it should be cheap.
        int target = (int)MathF.Ceiling(task.GetTarget()), progress = task.IsComplete() ? target : (int)MathF.Floor(task.GetProgress());
        var now = (progress, target, LocalisationManager.Instance.CurrentLanguage);
        if (progressText == null || now == m_shown) return;
        m_shown = now;
        progressText.Text = Utils.GetCountString(progress, target);
    }
}
