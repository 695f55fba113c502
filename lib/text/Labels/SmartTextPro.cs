namespace Quorvik.UI;

/// <summary>The label of all screens; its letters are distance fields, sharp at any size.</summary>
public sealed class SmartTextPro : ASmartText;
