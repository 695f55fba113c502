using System.Text.Json;
using Quorvik.StandIns;
using Quorvik.Store.Purchasing;

namespace Content;

/// <summary>Bakes the list of products for real money, and checks that all rewards in it exist.</summary>
sealed class CatalogueRecipe() : ARecipe("catalogue", Source, Rewards)
{
    public const string Source = "Store/catalogue.json";
    const string Rewards = "tables/RewardTable.json";

    public override void Bake(BundleWriter into)
    {
        string catalogue = Text(Source);
        var rewards = (RewardTable)BalancingFile.ReadTable(nameof(RewardTable), Text(Rewards))!;
        try
        {
            foreach (var product in ProductCatalogue.Read(catalogue)!.ToDefinitions()) Check(product, rewards);
        }
        catch (Exception error) when (error is JsonException or ArgumentException or NullReferenceException)
        {
            Fault(Source, "products", "", $"the game can't read this: {error.Message}");
        }
        into.Add("Catalogue", catalogue);
    }

    void Check(ProductDefinition product, RewardTable rewards)
    {
        var properties = new ProductProperties();
        properties.Update(product);
        foreach (string key in (string[])["reward_id", "bonus_reward_id", "first_purchase_reward_id", "first_purchase_reward"])
            if (properties.GetString(key, "") is { Length: > 0 } reward && !rewards.TryGet(reward, out _))
                Fault(Source, product.Id, key, $"RewardTable has no \"{reward}\"");
    }
}
