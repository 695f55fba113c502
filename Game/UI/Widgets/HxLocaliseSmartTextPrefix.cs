/// <summary>Localises a label and always puts the same text before it, such as "+" before a number. This game doesn't use it.</summary>
sealed class HxLocaliseSmartTextPrefix(string prefix = "") : LocaliseSmartText
{
    protected override string Value { set => base.Value = prefix + value; }
}
