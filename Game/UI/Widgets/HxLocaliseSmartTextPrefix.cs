using Quorvik.UI;

/// <summary>Keeps the label beside it in the player's language, always with the same beginning: "+" before a number.</summary>
sealed class HxLocaliseSmartTextPrefix(string prefix = "") : LocaliseSmartText
{
    protected override string Value
    {
        get => base.Value.StartsWith(prefix, StringComparison.Ordinal) ? base.Value[prefix.Length..] : base.Value;
        set => base.Value = prefix + value;
    }
}
