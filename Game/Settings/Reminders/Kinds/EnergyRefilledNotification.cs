/// <summary>One kind of energy is full again.</summary>
sealed class EnergyRefilledNotification(int id, string textId, EnergyType energyType) : HxNotification(id, textId)
{
    public override bool ShouldShow => SecondsLeft > 0;
    public override DateTime NotificationTimeUTC => SecondsLeft > 0 ? Now.AddSeconds(SecondsLeft) : DEFAULT_DATE_TIME;
    public override int NotificationGroup => NotificationGroups.Energy;
    public override string? DeepLink => energyType switch
    {
        EnergyType.GameMode => LinkTo("GameModesScreen", NotificationEvents.InGameEngagements, "energy_refill"),
        EnergyType.Scout => LinkTo("ScoutScreen", NotificationEvents.InGameEngagements, "scout_token_refill"),
        _ => null,
    };

    long SecondsLeft => HxTimeKeeper.Exists && EnergyManager.Exists ? EnergyManager.Instance.GetTimeTillMaxEnergy(energyType) : 0;
}
