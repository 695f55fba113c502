namespace Quorvik.Consent.Specs;

/// <summary>The regulation that holds where the player lives.</summary>
public enum PolicyType { None, Velqor_None, Velqor_GDPR, Velqor_DoNotSell, Velqor_ATT, Velqor_Unkown, IABTCF, IABGPP }
