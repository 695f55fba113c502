using Quorvik.UI;

/// <summary>Shows the progress to the next reward of the book, or that a reward can be claimed.</summary>
sealed class CollectionRewardTrack : Component
{
    const int Claim = ButtonLook.Main, See = ButtonLook.Plain;

    readonly CollectionRewardTrackDefComposite m_composite = new();
    readonly Box m_rewardsAvailableObjects = Ui.Label(Words.Of("collection.track.waiting"), TextSize.Small + 2, Align.Left),
        m_progressObjects = Ui.Label(Words.Of("collection.track.missing", "0"), TextSize.Small + 2, Align.Left),
        m_noMoreRewardsObject = Ui.Label(Words.Of("collection.track.none"), TextSize.Small + 2, Align.Left);
    readonly LocaliseSmartText m_progressLabel;
    readonly LerpingProgressBarUI m_progressImage;
    readonly HxButton m_button;

    CollectionRewardTrack(LerpingProgressBarUI bar, HxButton button) =>
        (m_progressImage, m_button, m_progressLabel) = (bar, button, m_progressObjects.Get<LocaliseSmartText>()!);

    public static Box Build(out CollectionRewardTrack track)
    {
        var bar = Ui.Progress(out var glide);
        bar.Add(new LayoutElement { Preferred = new(-1, 16) });
        CollectionRewardTrack mine = null!;
        var button = Ui.Button(Words.Of("set_collections.rewards.button.see_rewards"), () => mine.GoToRewards(), "Rewards");
        track = mine = new(glide, button.Get<HxButton>()!);
        return new("Track")
        {
            track, track.m_composite, Skin.Surface("well"),
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Way")
            {
                // Takes only what the button leaves, so that the text of the button stays in one line.
                new LayoutElement { Preferred = new(0, -1), Flexible = new(1, -1) },
                new Column { Spacing = Gap.Hair, Alignment = Align.Left, Expands = Axis.Width },
                RewardOf(TextSize.Label), track.m_rewardsAvailableObjects, track.m_progressObjects, track.m_noMoreRewardsObject, bar,
            },
            button,
        };
    }

    /// <summary>Builds a line with the rewards of a step.</summary>
    public static Box RewardOf(float size)
    {
        var line = RewardLineUI.Build(size);
        Ui.Place(line, Align.Left);
        line.Add(new CollectibleRewardTrackRewardComponent(line.Get<RewardLineUI>()!.Show));
        return line;
    }

    public void Refresh()
    {
        var book = CollectionManager.Instance;
        bool isWaiting = book.HasUncollectedRewards(out int count, out var rewards);
        GetRewardProgress(book.TotalAcquired, book.TotalVisible, out var next, out int required, out int progress);
        m_rewardsAvailableObjects.Active = isWaiting;
        m_progressObjects.Active = !isWaiting && next != null;
        m_noMoreRewardsObject.Active = !isWaiting && next == null;
        if ((isWaiting ? rewards[0] : next) is { } step) m_composite.Show(new(step));
        m_progressImage.Progress = isWaiting || required < 1 ? 1 : (float)progress / required;
        m_progressLabel.UpdateParameters(Utils.GetNumberString(required - progress));
        m_button.Type = isWaiting ? Claim : See;
        m_button.SetContent(new SuperButtonLocalisedText(
            isWaiting ? "set_collections.rewards.button.claim" : "set_collections.rewards.button.see_rewards"));
        m_button.SetContent(isWaiting ? BadgeContent.NumberBadge(count, BadgePriorities.High) : BadgeContent.ClearBadge());
    }

    public void GoToRewards() => HxWindow.Focused?.Trigger("CollectionRewardTrackPopup");

    /// <summary>Returns the progress from the last reached step to the next one; after the last step, to the end of the book.</summary>
    public static void GetRewardProgress(
        int collectiblesUnlocked, int totalCollectibles, out CollectionRewardTrackDef? nextReward, out int required, out int progress)
    {
        nextReward = null;
        int previous = 0;
        foreach (var step in BalancingManager.Get<CollectionRewardTrackTable>().Rows)
        {
            if (step.CollectiblesRequired <= totalCollectibles && step.CollectiblesRequired > collectiblesUnlocked)
            {
                nextReward = step;
                break;
            }
            previous = step.CollectiblesRequired;
        }
        required = (nextReward?.CollectiblesRequired ?? totalCollectibles) - previous;
        progress = collectiblesUnlocked - previous;
    }

    protected override void OnEnable()
    {
        CollectionManager.Instance.OnRewardsClaimed += Refresh;
        CollectionManager.Instance.OnCollectibleAcquired += RefreshFor;
    }

    protected override void OnDisable()
    {
        if (!CollectionManager.Exists) return;
        CollectionManager.Instance.OnRewardsClaimed -= Refresh;
        CollectionManager.Instance.OnCollectibleAcquired -= RefreshFor;
    }

    void RefreshFor(ICollectible acquired) => Refresh();
}
