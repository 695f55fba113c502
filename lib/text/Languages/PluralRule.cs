namespace Quorvik.Localisation;

/// <summary>How a language chooses the form of a word for a number.</summary>
public enum PluralRule { One, BelowTwo, Slavic, Polish, Czech, Romanian, Arabic }

/// <summary>Selects the form of a word for a number.</summary>
static class Plurals
{
    /// <summary>Chooses between forms separated by a bar, such as "{0} day|{0} days".</summary>
    public static string FormFor(this PluralRule rule, string forms, long number)
    {
        string[] all = forms.Split('|');
        return all[Math.Min(Number(rule, number), all.Length - 1)];
    }

    static int Number(PluralRule rule, long n)
    {
        long units = n % 10, tens = n % 100;
        bool isFew = units is >= 2 and <= 4 && tens is not (>= 12 and <= 14);
        return rule switch
        {
            PluralRule.BelowTwo => n < 2 ? 0 : 1,
            PluralRule.Slavic => units == 1 && tens != 11 ? 0 : isFew ? 1 : 2,
            PluralRule.Polish => n == 1 ? 0 : isFew ? 1 : 2,
            PluralRule.Czech => n == 1 ? 0 : n is >= 2 and <= 4 ? 1 : 2,
            PluralRule.Romanian => n == 1 ? 0 : n == 0 || tens is >= 1 and <= 19 ? 1 : 2,
            // The third form is the dual, for exactly two. If it is missing, the second form is used.
            PluralRule.Arabic => n == 2 ? 2 : tens is >= 3 and <= 10 ? 1 : 0,
            _ => n == 1 ? 0 : 1,
        };
    }
}
