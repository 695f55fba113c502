/// <summary>The headings under which settings stand.</summary>
enum SettingsGroupType { Audio, Advanced, Gameplay, Account, Subscription, LegalPrivacy, Help, Quorvik, VersionInfo, Language }

/// <summary>What can be set about how the game runs.</summary>
enum AdvancedConfigType { Vibration, HighQualityGraphics, FPS60, FullScreen }

/// <summary>What else there is: buttons, and rows that carry no value.</summary>
enum OtherSettingsType
{
    RenameAvatar, VelqorID, RestorePurchases, Subscription, HowToPlay, Credits, CustomerSupport, MoreGames, FAQ, TermsOfUse, PrivacyPolicy,
    ManageConsent, ManageData, Socials, VersionInfo, SelectLanguage, IntroCutscene, Reminders,
}
