using Quorvik.Graphics;

/// <summary>Will take the portraits of horses; without it their images stay clear.</summary>
sealed class HorsePortraitManager : APortraitManager<HorsePortraitManager, HorsePortraitData, HorsePortraitHash>;
