namespace Quorvik.UI;

/// <summary>The same label under the name that older screens know; the engine draws all letters alike.</summary>
public sealed class SmartText : ASmartText;
