using System.Text.Json;

namespace Content;

/// <summary>Bakes the A/B tests.</summary>
sealed class ExperimentsRecipe() : ARecipe("experiments", Source)
{
    const string Source = "backend/experiments.json";

    static readonly JsonSerializerOptions s_json = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    };

    public override void Bake(BundleWriter into)
    {
        try
        {
            var experiments = JsonSerializer.Deserialize<OrderedDictionary<string, string>>(Text(Source), s_json);
            into.Add("Experiments", JsonSerializer.Serialize(experiments));
        }
        catch (JsonException error)
        {
            Fault(Source, $"line {error.LineNumber + 1}", error.Path ?? "", "each experiment has a name and a text");
        }
    }
}
