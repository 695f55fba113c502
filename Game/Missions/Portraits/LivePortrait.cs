using Game;
using Quorvik.Assets;

/// <summary>A picture of the player as she looks today; face and eyes are in it. Whoever takes one gives it back.</summary>
sealed class LivePortrait : IDisposable
{
    readonly AvatarPortraitData m_data;

    LivePortrait(AvatarPortraitData data) => m_data = data;

    public Sprite? Sprite { get; private set; }

    /// <summary>A machine that can draw nothing while it bakes has no portraits: there everybody sits for them as the player
    /// does.</summary>
    public static bool IsBaked => AssetBundleManager.Exists && AssetBundleManager.Instance.IsAssetBundleValid(PortraitFrame.Bundle);

    public static AvatarModel LookOf(ConversationCharacter character)
    {
        if (ValleyPeople.All.FirstOrDefault(person => person.Name == $"{character}") is not { } person)
            return GameState.Instance.PlayerAvatar;
        var look = new AvatarModel();
        foreach (var (slot, cosmetic) in person.EquippedCosmetics) look.EquipCosmetic(slot, cosmetic);
        return look;
    }

    /// <summary>Ends when it is taken; without a studio there is no sprite.</summary>
    public static async Task<LivePortrait> Take(AvatarModel who, string pose, string expression, string eyes)
    {
        var picture = new LivePortrait(new(who, AvatarPortraitPose.Talking, AvatarPortraitType.Talk, isMannequin: false,
            new(expression, eyes)));
        if (!AvatarPortraitManager.Exists
            || AvatarPortraitManager.Instance.GetPortraitTexture(picture.m_data, PortraitSizes.Talk) is not { } taken) return picture;
        await Loop.Until(() => taken.Ready || taken.Texture == null);
        if (taken.Texture != null) picture.Sprite = new() { Texture = taken.Texture };
        return picture;
    }

    public void Dispose()
    {
        if (AvatarPortraitManager.Exists) AvatarPortraitManager.Instance.ReturnPortraitTexture(m_data, PortraitSizes.Talk);
    }
}
