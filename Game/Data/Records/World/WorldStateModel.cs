using Quorvik.Core.KVS;

/// <summary>What has changed in the valley.</summary>
sealed class WorldStateModel : ARecord
{
    /// <summary>By place, when its herbs have grown again, in seconds since 1970.</summary>
    [Saved("m_ingredientCooldownExpiryTime")] public RecordMap<string, long> IngredientCooldownExpiryTimes { get; } = [];
    [Saved] public bool HasAcceptedChallengerOffer { get; set => Set(ref field, value); }

    /// <summary>0 where nothing was ever gathered.</summary>
    public long GetIngredientCooldownExpireTime(string cooldownID) => IngredientCooldownExpiryTimes.GetValueOrDefault(cooldownID);
    public void SetIngredientCooldownExpiryTime(string cooldownID, long expiryTime) =>
        IngredientCooldownExpiryTimes[cooldownID] = expiryTime;
}
