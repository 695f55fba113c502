using System.Text.Json;
using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>The list of all products. A default list is part of the game; the backend can send a newer one.</summary>
public sealed record ProductCatalogue(List<ProductCatalogue.Item?>? Products)
{
    const string Store = "GooglePlay";

    static readonly JsonSerializerOptions s_json = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    };

    public sealed record Item(string? Id, int Type, List<StoreID>? StoreIDs, List<Payout>? Payouts);
    public sealed record StoreID(string? Store, string? Id);
    public sealed record Payout(string? T, string? St, string? D);

    public bool IsEmpty => Products == null || !Products.Exists(product => !string.IsNullOrEmpty(product?.Id));

    public static ProductCatalogue? Read(string json) => JsonSerializer.Deserialize<ProductCatalogue>(json, s_json);

    /// <summary>Throws if the store would refuse one of the products.</summary>
    public List<ProductDefinition> ToDefinitions() =>
        [.. Products!.OfType<Item>().Where(product => !string.IsNullOrEmpty(product.Id)).Select(Define)];

    static ProductDefinition Define(Item product)
    {
        string? storeID = product.StoreIDs?.Find(one => one.Store == Store)?.Id;
        return new(product.Id!, string.IsNullOrWhiteSpace(storeID) ? product.Id! : storeID, (ProductType)product.Type,
            [.. (product.Payouts ?? []).Select(payout => new ProductPayout(TypeOf(payout.T), payout.St ?? "", 1, payout.D ?? ""))]);
    }

    static PayoutType TypeOf(string? name) => name switch
    {
        "Currency" => PayoutType.Currency,
        "Item" => PayoutType.Item,
        "Resource" => PayoutType.Resource,
        _ => PayoutType.Other,
    };
}
