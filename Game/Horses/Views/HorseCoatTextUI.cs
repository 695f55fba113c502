using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The coat of a horse as riders call it: cream makes a palomino of a chestnut, and grey hides all that was there.</summary>
sealed class HorseCoatTextUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    /// <summary>Coats that have a name of their own: by dilution, for a chestnut, a bay and a black.</summary>
    static readonly Dictionary<string, (string Chestnut, string Bay, string Black)> s_names = new()
    {
        ["cream"] = ("palomino", "buckskin", "smoky_black"), ["double_cream"] = ("double_cream", "perlino", "smoky_cream"),
    };

    public void Show(HorseModel horse)
    {
        var looks = horse.Visuals;
        string[] genes = IsSeen(looks.GreyPercentageID) ? [looks.GreyPercentageID]
            : NameOf(looks.ColourID, looks.DilutionID) is { } name ? [name] : [looks.ColourID, looks.DilutionID];
        text.Text = string.Join(" · ", genes.Append(looks.PatternID).Where(IsSeen)
            .Select(gene => LocalisationManager.Instance.Translate($"horse.{gene}")));
    }

    static string? NameOf(string colour, string dilution) => !s_names.TryGetValue(dilution, out var names) ? null
        : colour.EndsWith("chestnut") ? names.Chestnut : colour.EndsWith("bay") ? names.Bay : colour.EndsWith("black") ? names.Black : null;

    static bool IsSeen(string gene) => gene.Length > 0 && gene != HorseCoatIcons.None;
}
