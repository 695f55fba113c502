using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Gives a new player's avatar a name and clothes.</summary>
sealed class PlayerAvatarManager : SceneSingleton<PlayerAvatarManager>, ISingletonInitialiser<GameSaveManager, StringReplacementManager>
{
    /// <summary>Placeholder for the player's name in texts.</summary>
    public const string NameTag = "[PLAYER_NAME]";

    public Task<bool> Initialise(GameSaveManager save, StringReplacementManager replacements)
    {
        Log.Info(LogID.BOOT, "Initialise PlayerAvatarManager finished");
        var avatar = GameState.Instance.PlayerAvatar;
        InitAvatar(avatar);
        // Registered at each start, because the saved replacements may have been lost.
        StringReplacementManager.Instance.RegisterStringReplacement(NameTag, avatar.AvatarName, isStringKey: false);
        RiderCommands.Add();
        return Task.FromResult(true);
    }

    /// <summary>An avatar that already has clothes keeps them.</summary>
    public static void InitAvatar(AvatarModel? avatar)
    {
        if (avatar is not { Gender: AvatarModel.AvatarGender.None }) return;
        avatar.AvatarName = Words.Of(BalancingManager.Instance.Settings.StartingValues.StartingAvatarNameKey);
        avatar.Gender = AvatarModel.AvatarGender.Female;
        AvatarCosmeticManager.Instance.InitDefaultCosmetics(avatar);
    }
}
