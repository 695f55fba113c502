using System.Text;

namespace Quorvik.Localisation;

/// <summary>Makes texts a third longer and adds accents, to test whether translations will fit on the screens.</summary>
static class LongestTexts
{
    const string From = "aceinosuyzACEINOSUYZ", To = "áçéîñöšüýžÅÇÊÏÑÕŠÛÝŽ";

    public static Dictionary<string, string> Of(Dictionary<string, string> texts) =>
        texts.ToDictionary(static text => text.Key, static text => Of(text.Value));

    /// <summary>Markup and placeholders stay unchanged.</summary>
    public static string Of(string text)
    {
        var longer = new StringBuilder();
        int letters = 0;
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] switch { '<' => text.IndexOf('>', i), '{' => text.IndexOf('}', i), _ => -1 };
            if (end > i)
            {
                longer.Append(text, i, end - i + 1);
                i = end;
                continue;
            }
            int accent = From.IndexOf(text[i]);
            char letter = accent < 0 ? text[i] : To[accent];
            longer.Append(letter);
            // Double every third letter.
            if (char.IsLetter(letter) && ++letters % 3 == 0) longer.Append(char.ToLowerInvariant(letter));
        }
        return longer.ToString();
    }
}
