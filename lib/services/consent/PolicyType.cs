namespace Quorvik.Consent.Specs;

/// <summary>The regulation that applies where the player lives, and the provider that reported it.</summary>
public enum PolicyType { None, Velqor_None, Velqor_GDPR, Velqor_DoNotSell, Velqor_ATT, Velqor_Unkown, IABTCF, IABGPP }
