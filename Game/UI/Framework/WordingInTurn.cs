/// <summary>Shows the next wording of a text each time that its label appears.</summary>
sealed class WordingInTurn(string key) : Component
{
    protected override void OnEnable() => Owner.Get<LocaliseSmartText>()!.Key = Words.InTurn(key);
}
