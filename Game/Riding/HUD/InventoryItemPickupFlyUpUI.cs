/*
 * Listens for items picked up from the ground and for collected plants, and brings both to
 * OnItemCollected. That method ignores everything but ingredients, fills the label while it is out
 * of sight, and starts DoFlyUp. The flight itself belongs to FlyUpManager; the label appears when
 * its time is over and disappears again after NameVisibleDuration.
 */
using Quorvik.UI;

/// <summary>
/// Animates picked-up items into the bag, and shows how many there were. If the player needs a certain number, it also shows how many of
/// them are there.
/// </summary>
sealed class InventoryItemPickupFlyUpUI : Component
{
    /// <summary>For items on the ground, the height in metres at which the animation starts.</summary>
    public float FlyUpStartYOffset { get; init; } = 0.6f;
    /// <summary>
    /// In seconds of real time, counted from the end of the flight.
    /// </summary>
    public float NameVisibleDuration { get; init; } = 2;
    public SoundEvent? ItemFlyupSFX { get; init; }
    public required SceneObject ItemNameUI { get; init; }
    public required LocaliseSmartText Text { get; init; }
    public required ASmartText ProgressText { get; init; }
    public required ItemComposite ItemComposite { get; init; }
    /// <summary>The start of the animation for plants.</summary>
    public required RectTransform CooldownCollectButtonTransform { get; init; }

    /// <summary>
    /// The component is on the outer box because it switches the inner box "Name" off and on.
    /// </summary>
    public static Box Build(RectTransform collectButton)
    {
        Box text = Ui.Label(Words.Of(""), colour: Palette.Cream), progress = Ui.Label("", colour: Palette.Thread);
        return new("Picked")
        {
            new Row { Alignment = Align.Centre },
            new Box("Name", active: false)
            {
                Skin.Surface("chip"), new LayoutElement { Min = new(-1, 52) },
                new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
                new Box("Picture")
                {
                    new LayoutElement { Preferred = new(40, 40) }, new Image { KeepAspect = true, TakesPointers = false },
                    new SpriteAsyncImage().As(out var picture), new ItemIconUI(picture),
                },
                text, progress,
                new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
            }.As(out var name),
            new ItemComposite().As(out var item),
            new InventoryItemPickupFlyUpUI { ItemNameUI = name, Text = text.Get<LocaliseSmartText>()!,
                ProgressText = progress.Get<ASmartText>()!, ItemComposite = item, CooldownCollectButtonTransform = collectButton,
                ItemFlyupSFX = GameSounds.Find(GameSounds.ItemPicked) },
        };
    }

    protected override void OnCreate()
    {
        ItemNameUI.Active = false;
        PickupManager.OnPickupCollected += OnPickupCollected;
        CooldownIngredientManager.Instance.OnIngredientCollected += OnCooldownIngredientCollected;
    }

    protected override void OnDestroy()
    {
        // Asks Exists first, so that Instance is only used while there is a manager.
        if (CooldownIngredientManager.Exists) CooldownIngredientManager.Instance.OnIngredientCollected -= OnCooldownIngredientCollected;
    }

    void OnPickupCollected(PickupItem pickup, int pickupAmount, int inventoryIncreaseAmount) =>
        OnItemCollected(pickup.ItemID, pickupAmount, pickup.Transform.Position + new Vector3(0, FlyUpStartYOffset, 0));

    /// <summary>
    /// A plant passes no position, which makes DoFlyUp start at the collect button.
    /// </summary>
    void OnCooldownIngredientCollected(string itemID, int amount) => OnItemCollected(itemID, amount, null);

    void OnItemCollected(string itemID, int amount, Vector3? position)
    {
        // Unknown items and those without the ingredient tag end here, without sound, flight or
        // label.
        if (BalancingManager.Get<ItemTable>().Get(itemID) is not { } item
            || !TagManager.IsTagOfType(item.Tag, TagManager.TAG_INGREDIENT)) return;
        ItemComposite.Show(item);
        Text.SetText(Words.Of("gameplay.gathered", amount, Words.Of($"item.name.{itemID}")));
        // The count is taken to include the new items already, so count - amount is what the
        // player had before.
        int count = Inventory.Instance.GetItemCount(itemID), needed = ScoutingManager.Instance.CountNeeded(itemID);
        // Progress shows only if the need was not yet met before this pickup. With 5 needed and 4
        // in the bag, collecting 2 gives 6 - 2 = 4 < 5, so it appears, capped at 5 of 5. The next
        // item gives 7 - 1 = 6 and hides it. If none are needed, it stays hidden.
        ProgressText.Owner.Active = count - amount < needed;
        ProgressText.Text = Utils.GetCountString(Math.Min(count, needed), needed);
        Run(stop => DoFlyUp(position, amount, item, stop));
    }

    async Task DoFlyUp(Vector3? position, int amount, Item item, CancellationToken stop)
    {
        // Hides a label that is still there from an earlier item; switching it on again later also
        // replays its pop-in.
        ItemNameUI.Active = false;
        Audio.Once(ItemFlyupSFX);
        // Without a manager there is no flight, and the label stays hidden too.
        if (FlyUpManager.Instance is not { } flyUps) return;
        if (position is { } from) flyUps.ActivateFlyUp(FlyUpManager.FlyUpTypes.InventoryItemGameHUD, amount, from, item.ItemID);
        else flyUps.ActivateFlyUp(FlyUpManager.FlyUpTypes.InventoryItemGameHUD, amount, CooldownCollectButtonTransform, item.ItemID);
        // Matches the length of the flight, so the name appears as the item arrives.
        await Loop.Delay(flyUps.FlyUpTime, TimeKind.Real, stop);
        ItemNameUI.Active = true;
        await Loop.Delay(NameVisibleDuration, TimeKind.Real, stop);
        ItemNameUI.Active = false;
    }
}
