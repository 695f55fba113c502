using Quorvik.Graphics;

/// <summary>Will take the portraits of riders; without it their images stay clear.</summary>
sealed class AvatarPortraitManager : APortraitManager<AvatarPortraitManager, AvatarPortraitData, AvatarPortraitHash>;
