using System.Text;
using System.Text.RegularExpressions;

namespace Content;

/// <summary>
/// Marks with zero-width spaces where a line of Japanese text may end: between phrases, but not inside words. Japanese has no other spaces.
/// </summary>
static partial class JapanesePhrases
{
    const char Gap = '\u200B';

    public static string Mark(string text)
    {
        var marked = new StringBuilder(text.Length * 5 / 4);
        int from = 0;
        foreach (Match end in PhraseEnd().Matches(text))
        {
            int at = end.Index + end.Length;
            if (at == text.Length) break;
            if (at == from) continue;
            marked.Append(text, from, at - from).Append(Gap);
            from = at;
        }
        return marked.Append(text, from, text.Length - from).ToString();
    }

    /// <summary>
    /// Finds the ends of phrases:
    /// - after punctuation;
    /// - after a particle that follows a noun (kanji, katakana or a placeholder), unless it is the beginning of a longer ending or of a
    /// verb such as 上がる or 落とす;
    /// - after を, and after the verb form that ends with って;
    /// - where kanji, katakana or a placeholder follow hiragana, unless both belong to one word, such as 乗り手 or お知らせ.
    /// A line never begins with a single particle. Tags and placeholders stay whole.
    /// </summary>
    [GeneratedRegex("""
        (?: (?<=[、。！？：…」』）]) (?![、。！？：…」』）\s\u200B])
        | (?<=[\p{IsCJKUnifiedIdeographs}々ァ-ヶー}>]) (?:には|では|とは|にも|でも(?![らちい])|から|まで|より) (?=[ぁ-ん])
        | (?<=[\p{IsCJKUnifiedIdeographs}々ァ-ヶー}>]) (?: は(?![だら]) | が(?![るりっられろせち]) | に(?![はも]) | で(?![すしきあはもさ])
            | と(?![すさしせそはものるりれっ]) | も(?![るりっのしうら]) | の(?![でに]) ) (?=[ぁ-ん])
        | を (?![、。！？：…」』）\s\u200B])
        | (?<=[ぁ-ん])って (?=[いくみおしあ])
        | (?<=[ぁ-ん]) (?<![\p{IsCJKUnifiedIdeographs}々][りしちきみえけせべめれげびぎ]) (?<![思買飼追使願扱競習迷誘払拾言争洗向]い)
            (?<![おごっ]|さがし|せん|ひと|もう|きゅう|えん|くつ|ぬり|ため|つけ|つき|すごし|ふだん) (?=[\p{IsCJKUnifiedIdeographs}ァ-ヶ{<「『（]) (?!気)
        | (?<=[はがにでともをの、。]) (?=[おご]\p{IsCJKUnifiedIdeographs})
        ) (?![はがのにもと](?![ぁ-ん]))
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex PhraseEnd();
}
