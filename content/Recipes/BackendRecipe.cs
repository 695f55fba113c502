using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvik.Localisation;
using Quorvik.StandIns;

namespace Content;

/// <summary>Bakes the data that the built-in backend has for every player, and checks the names that the game uses in it.</summary>
sealed class BackendRecipe() : ARecipe("backend", Source, CatalogueRecipe.Source, "texts/**")
{
    const string Source = "backend/backend.json", Letters = "/letters.json";

    public override void Bake(BundleWriter into)
    {
        BackendContent content;
        try { content = BackendContent.Read(Text(Source)); }
        catch (JsonException error)
        {
            Fault(Source, $"line {error.LineNumber + 1}", error.Path ?? "", "the game can't read this");
            return;
        }
        foreach (var one in content.Resources)
            foreach (string field in (string[])["resource_name", "resource_version"])
                if (one[field] == null) Fault(Source, "resources", field, "each resource needs it");
        foreach (var (kind, all) in ((string, List<Scheduled>)[])[("events", content.Events), ("messages", content.Messages)])
            foreach (var one in all)
                if (one is { Day: <= 0, From: null } || one is { To: null, ForDays: <= 0 })
                    Fault(Source, kind, $"{one.Content["id"]}", "it needs a beginning and an end");
        foreach (string word in content.RefusedWords.GroupBy(word => word).Where(same => same.Count() > 1).Select(same => same.Key))
            Fault(Source, "refusedWords", word, "it stands there twice");
        foreach (string file in Files.Where(static file => Path.GetFileName(file) is "avatar-names.json" or "horse-names.json"))
            foreach (var name in JsonDocument.Parse(Text(file)).RootElement.EnumerateObject())
                if (content.Purify(name.Value.GetString()!, '*') != name.Value.GetString())
                    Fault(file, name.Name, name.Value.GetString()!, "the backend would refuse this name");
        var store = content.Resources.Find(one => $"{one["resource_name"]}" == "StoreProductCatalog");
        if (store?["key_values"] is JsonObject values) values["catalog"] = Text(CatalogueRecipe.Source);
        foreach (string file in Files.Where(file => file.EndsWith(Letters, StringComparison.Ordinal)))
        {
            // The client sends language headers such as "de,en;q=0.7,*;q=0.5".
            string folder = file.Split('/')[1], language = LocalisationManager.GetLanguageDetails(folder).AcceptHeader.Split(',')[0];
            var texts = JsonSerializer.Deserialize<Dictionary<string, string>>(Text(file))!;
            content.Texts[language] = folder == "japanese" ? texts.ToDictionary(text => text.Key, text => JapanesePhrases.Mark(text.Value))
                : texts;
        }
        into.Add("Backend", JsonSerializer.Serialize(content, BackendContent.Json));
    }
}
