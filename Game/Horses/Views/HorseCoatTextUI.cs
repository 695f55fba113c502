using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The coat of a horse as one would call it: what lightens a colour is named with it, and grey hides all that was there.</summary>
sealed class HorseCoatTextUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        var looks = horse.Visuals;
        bool isGrey = IsSeen(looks.GreyPercentageID);
        string[] genes = isGrey ? [looks.GreyPercentageID, looks.PatternID] : [looks.ColourID, looks.DilutionID, looks.PatternID];
        text.Text = string.Join(" · ", genes.Where(IsSeen).Select(gene => LocalisationManager.Instance.Translate($"horse.{gene}")));
    }

    static bool IsSeen(string gene) => gene.Length > 0 && gene != HorseCoatIcons.None;
}
