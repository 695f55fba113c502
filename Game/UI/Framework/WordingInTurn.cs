using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows another wording of a text each time that its label appears.</summary>
sealed class WordingInTurn(LocaliseSmartText label, string key) : Component
{
    protected override void OnEnable() => label.Key = Words.InTurn(key);
}
