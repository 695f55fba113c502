/// <summary>The headings under which settings stand.</summary>
enum SettingsGroupType { Audio, Advanced, Gameplay, Account, Subscription, LegalPrivacy, Help, Quorvik, VersionInfo, Language }

/// <summary>What can be set about how the game runs.</summary>
enum AdvancedConfigType { Vibration, HighQualityGraphics, FPS60 }
