using Quorvik.UI;

/// <summary>A step of the reward track: the number of entries that it needs, and its reward.</summary>
sealed class CollectionRewardTrackEntry : ScrollGridObject
{
    const float Width = 196, Height = 316, CardHeight = 236, BarHeight = 18;

    readonly CollectionRewardTrackDefComposite m_composite = new();

    /// <param name="NextValue">The number for the next step; for the last step, the number of all entries.</param>
    public readonly record struct EntryState(
        CollectionRewardTrackDef RewardTrackDef, int CollectiblesAcquired = 0, bool IsCurrentEntry = false, bool IsLastEntry = false,
        int NextValue = 0, bool HasCollected = false)
    {
        public bool EntryReached => CollectiblesAcquired >= RewardTrackDef.CollectiblesRequired;
    }

    public static SceneObject Build()
    {
        var entry = new CollectionRewardTrackEntry { HorizontalAnchor = Anchor.AlignStart };
        var badge = BadgeUI.Build(out var badgeUI);
        Box required = Ui.Label("", TextSize.Small), current = Ui.Label(Words.Of("collection.track.current", "0", "0"), TextSize.Small);
        MasterColourUIGraphic label = new("ink", 1, required.Get<Graphic>()), ground = new("cream");
        Box collected = new("Claimed")
            {
                new Image { Colour = Palette.Milk with { A = 0.6f }, TakesPointers = false },
                new Box("Tick", Pin.At(Align.TopRight, 48, 48, -Gap.Hair, -Gap.Hair)) { Skin.Picture(Skin.Icon("tick")) },
            },
            ready = new("Ready") { Skin.Ring("card", "chosen") }, next = Ui.Icon("lock", 34);
        next.Transform.Pin = Pin.At(Align.Bottom, 34, 34, 0, Gap.Tight);
        var rewards = new Box("Reward", Pin.Fill(Gap.Tight)) { new Column { Spacing = Gap.Tight, Alignment = Align.Centre } };
        var card = new Box("Card", Pin.At(Align.Top, Width - Gap.Tight, CardHeight, 0, -Gap.Tight))
        {
            Skin.Surface("card"), new UIGradient().As(out var shade),
            new CollectibleRewardTrackGradientComponent(new(To(Palette.Linen), To(Palette.BrassLight), To(Palette.White)), shade),
            rewards, new CollectibleRewardTrackRewardComponent(list => Fill(rewards, list)), collected, ready, next,
            new CollectibleRewardTrackObjectComponent(new([next], [ready], [])), badge, new CollectibleRewardTrackBadgeComponent(badgeUI),
        };
        card.Add(new CollectibleRewardTrackCollectedStateComponent(collected, card.Transform) { Scale = new(0.9f, 1, 0.9f) });
        var bar = new Box("Way", Pin.Along(Side.Bottom, BarHeight) with { Position = new(Width / 2, 26) }) { Ui.Progress(out var glide) };
        return new Box("Step", Pin.At(Align.Centre, Width, Height))
        {
            entry, entry.m_composite, bar,
            new CollectibleRewardTrackProgressBarComponent((RectTransform)bar.Transform,
                glide.SnapToProgress) { LastEntryBarWidth = Width / 2 },
            card,
            new Box("Entries", Pin.At(Align.Bottom, 0, 44, 0, 12))
            {
                new SizeFitter { Fits = Axis.Width }, new Row { Padding = new(Gap.Base, 0), Alignment = Align.Centre },
                Skin.Surface("tag", "white"), ground, label, required, current,
                new CollectibleRewardTrackCollectiblesRequiredComponent(required.Get<ASmartText>()!, current.Get<LocaliseSmartText>()!)
                {
                    LabelGraphic = label, BackgroundGraphic = ground,
                },
            },
        };
    }

    public void Show(CollectionRewardTrackDef def, int collected, bool isCurrentEntry, int next, bool isLastEntry)
    {
        Owner.Name = def.RewardID;
        m_composite.Show(new(def, collected, isCurrentEntry, isLastEntry, next, CollectionManager.Instance.HasCollectedReward(def.Index)));
    }

    static CollectibleRewardTrackGradientComponent.GradientSettings To(Colour above) => new(90, Palette.White, above);

    static void Fill(Box rewards, RewardItemList list)
    {
        rewards.DestroyChildren();
        foreach (var reward in list.Rewards)
        {
            var line = RewardLineUI.Build(TextSize.Figure);
            line.Get<RewardLineUI>()!.Show(reward);
            rewards.Add(line);
        }
    }
}
