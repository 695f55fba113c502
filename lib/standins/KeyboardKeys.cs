using Quorvik.Localisation;

namespace Quorvik.StandIns;

/// <summary>The keys of the on-screen keyboard by rows. Words are keys with a function, or the names of other pages.</summary>
static class KeyboardKeys
{
    public const string Shift = "Shift", Delete = "Delete", Space = "Space", Done = "Done", NewLine = "Return";
    const string Letters = "abc", Accents = "äéñ", Numbers = "123", Katakana = "アイウ", Hiragana = "あいう", Thai = "กขค", Arabic = "ابت";

    /// <summary>Keys that change the Japanese letter before them.</summary>
    const string Voiced = "゛", HalfVoiced = "゜", Small = "小";

    /// <summary>The distance between a letter in katakana and the same one in hiragana.</summary>
    const int ToKatakana = 'ア' - 'あ';

    static readonly string[] s_pad = ["1 2 3", "4 5 6", "7 8 9", $"- 0 {Delete}"];
    static readonly string[] s_decimals = ["1 2 3", "4 5 6", "7 8 9", $"- 0 . , {Delete}"];
    static readonly string[] s_kana =
    [
        "ア イ ウ エ オ ハ ヒ フ ヘ ホ", "カ キ ク ケ コ マ ミ ム メ モ", $"サ シ ス セ ソ ヤ ユ ヨ ー {Small}", "タ チ ツ テ ト ラ リ ル レ ロ",
        $"ナ ニ ヌ ネ ノ ワ ヲ ン {Voiced} {HalfVoiced}",
    ];

    /// <summary>
    /// The letters are arranged as on usual keyboards of the language; Japanese ones as in its alphabet. If a page has an entry with Shift,
    /// that shows other letters instead of capitals.
    /// </summary>
    static readonly Dictionary<string, string[]> s_pages = new()
    {
        [Letters] = ["q w e r t y u i o p", "a s d f g h j k l '", $"{Shift} z x c v b n m - {Delete}"],
        [Numbers] = ["1 2 3 4 5 6 7 8 9 0", "- / : ; ( ) & @ \" '", $". , ? ! _ + = % # {Delete}"],
        [Accents] = ["á à â ä ã å æ ç é è", "ê ë í î ï ñ ó ô ö õ", $"{Shift} ø œ ß ú û ü ý ÿ {Delete}"],
        [Katakana] = s_kana,
        [Hiragana] = Array.ConvertAll(s_kana, row => string.Concat(row.Select(Plain))),
        [Arabic] = ["ض ص ث ق ف غ ع ه خ ح ج د", "ش س ي ب ل ا ت ن م ك ط ذ", "أ إ آ ئ ء ؤ ر ى ة و ز ظ"],
        [Thai] = ["/ - ภ ถ ุ ึ ค ต จ ข ช", "ๆ ไ ำ พ ะ ั ี ร น ย บ ล", "ฟ ห ก ด เ ้ ่ า ส ว ง", $"{Shift} ผ ป แ อ ิ ื ท ม ใ ฝ"],
        [Thai + Shift] = ["๑ ๒ ๓ ๔ ู ฿ ๕ ๖ ๗ ๘ ๙", "๐ \" ฎ ฑ ธ ํ ๊ ณ ฯ ญ ฐ ,", "ฤ ฆ ฏ โ ฌ ็ ๋ ษ ศ ซ .", $"{Shift} ( ) ฉ ฮ ฺ ์ ? ฒ ฬ ฦ"],
    };

    public static bool IsPage(string key) => s_pages.ContainsKey(key);
    public static bool HasCapitals(string page) => page is Letters or Accents;

    /// <summary>The first page has the letters of the player's language.</summary>
    public static string[] PagesOf(TouchScreenKeyboardType type)
    {
        bool isForWords = type is TouchScreenKeyboardType.Default or TouchScreenKeyboardType.NamePhonePad;
        string[] own = !isForWords ? [] : LocalisationManager.Instance.CurrentLanguage switch
        {
            "japanese" => [Katakana, Hiragana], "arabic" => [Arabic], "thai" => [Thai], _ => [],
        };
        return [.. own, Letters, Numbers, Accents];
    }

    public static string[] Of(TouchScreenKeyboardType type, string page, bool isShifted, bool isMultiLine)
    {
        if (type == TouchScreenKeyboardType.NumberPad) return [.. s_pad, Done];
        if (type == TouchScreenKeyboardType.NumbersAndPunctuation) return [.. s_decimals, Done];
        string[] keys = isShifted && s_pages.TryGetValue(page + Shift, out var shifted) ? shifted : s_pages[page];
        string others = string.Join(' ', PagesOf(type).Where(other => other != page));
        string own = type == TouchScreenKeyboardType.EmailAddress ? "@ ." : isMultiLine ? NewLine : "";
        string delete = keys[^1].EndsWith(Delete) ? "" : Delete;
        return [.. keys, string.Join(' ', new[] { others, Space, own, delete, Done }.Where(part => part.Length > 0))];
    }

    /// <summary>Returns the text after a key was pressed. For example, ゛ changes カ to ガ.</summary>
    public static string Write(string text, string key)
    {
        if (key is not (Voiced or HalfVoiced or Small)) return text + key;
        if (text.Length == 0) return text;
        char letter = Plain(text[^1]);
        int step = key switch
        {
            Voiced when "かきくけこさしすせそたちつてとはひふへほ".Contains(letter) => 1,
            Voiced when text[^1] == 'ウ' => 'ヴ' - 'ウ',
            HalfVoiced when "はひふへほ".Contains(letter) => 2,
            Small when "あいうえおつやゆよ".Contains(letter) => -1,
            _ => 0,
        };
        return text[..^1] + (char)(text[^1] + step);
    }

    /// <summary>Returns a letter of katakana in hiragana, and all others as they are.</summary>
    static char Plain(char letter) => letter is >= 'ァ' and <= 'ン' ? (char)(letter - ToKatakana) : letter;
}
