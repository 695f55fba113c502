namespace Content.Sounds;

static class Pieces
{
    /// <summary>
    /// For the yard: a melody that leaps down and climbs back in steps, with a brighter middle part. When it returns, it is held on B minor
    /// for a bar. A viola then answers in B minor, and a kalimba repeats the first part. After two and a half minutes the band rests, so
    /// that the yard itself can be heard.
    /// </summary>
    public static readonly Piece Morning = new("Morning ride", 80, 4, 2, "RIABCDEC", new()
    {
        ['R'] = Section.Rest(16, "D"),
        ['I'] = new("D | Asus4 A", "-h A4q B4q | D5h E5h", Lead.Flute, 0.5, "01232123"),
        ['A'] = new("D | Bm | G | A | D | Bm | G A | D",
            """
            F#5q. E5e A4h | B4q. D5e F#5h | G5q. F#5e B4h | E5h. A4q |
            F#5q. E5e A4h | B4q. D5e F#5q A5q | B5q A5q F#5q E5q | D5h. -q
            """, Lead.Flute, 0.68, "0123212301231232"),
        ['B'] = new("G | D/F# | Em | Bm | G | D/F# | Em | A",
            """
            B5h A5q G5q | A5h F#5h | G5h F#5q E5q | F#5h D5h |
            B5h A5q G5q | A5q B5q D6h | B5q. A5e G5q E5q | A5h E5q D5e E5e
            """, Lead.Fiddle, 0.8, "01230132", "d...t... ..s...s."),
        ['C'] = new("D | Bm | G | A | Bm | Em | A7 | D",
            """
            F#5q. E5e A4q D5q | B4q. D5e F#5q A5q | B5q. A5e G5q D5q | E5h A4q. C#5e |
            D5w | G5q. F#5e B5h | A5q. G5e E5q C#5q | D5h. -q
            """, Lead.Flute, 0.85, "01230132", "d...t..t ..s...s.", Duet: true),
        ['D'] = new("Bm | G | D | A | Em | Bm | G | A",
            """
            F#4h B4h | D5q. C#5e B4h | A4q. B4e A4q F#4q | E4h. -q |
            G4h B4h | D5q. E5e F#5q D5q | B4q A4q B4q D5q | C#5h. -q
            """, Lead.Viola, 0.6, "0.2.3.2."),
        ['E'] = new("D | Bm | G | A | D | Bm | G A | D",
            """
            F#5q. E5e A4h | B4q. D5e F#5h | G5q. F#5e B4h | E5h. A4q |
            F#5q. E5e A4h | B4q. D5e F#5q A5q | B5q A5q F#5q E5q | D5h. -q
            """, Lead.Kalimba, 0.62, "01230132", "........ ..s...s."),
    });

    /// <summary>
    /// For exploring: three rising notes like a gate that swings open, each time with another answer. The note F gives the middle part its
    /// character.
    /// </summary>
    public static readonly Piece OpenGate = new("Open gate", 90, 3, 1.5, "IABICE", new()
    {
        ['I'] = new("G | C/G", "-h. | -h.", Lead.Flute, 0.5, "012321"),
        ['A'] = new("G | C | G | D | Em | C | G D | G",
            """
            B4q D5e G5q. | E5e G5e E5e C5q. | B4q D5e G5q. | A5h. |
            G5q. E5q. | E5e F#5e G5e E5q. | B4q D5e A4q. | G4h.
            """, Lead.Flute, 0.62, "012321013231", "...... s..s.."),
        ['B'] = new("F | C | G | G | F | C | Am | D",
            """
            F5q. A5q. | G5e F5e G5e E5q. | B5h. | -q. B4e D5e E5e |
            F5q. A5q. | C6e B5e A5e G5q. | E5q A5e G5q. | F#5q. D5q.
            """, Lead.Flute, 0.75, "013231", "d..... s.ss.s", Duet: true),
        ['C'] = new("Em | D | C | G | Em | D | C | D",
            """
            G4h. | F#4h. | E4q. G4q. | D4h. |
            B4q. G4q. | A4e B4e A4e F#4q. | G4q C5e E5q. | D5h.
            """, Lead.Whistle, 0.6, "0.2.3.", "d....."),
        ['E'] = new("G | C | G | D | Em | C | Am D | G",
            """
            B4q D5e G5q. | E5e G5e E5e C5q. | B4q D5e G5q. | A5h. |
            G5q. B5q. | C6e B5e A5e G5q. | A5q. F#5q. | G5h.
            """, Lead.Flute, 0.66, "012321013231", "...... s..s.."),
    });

    /// <summary>For the stables: a lullaby for kalimba with soft dissonances, and a low whistle in between.</summary>
    public static readonly Piece Lantern = new("Lantern and hay", 84, 3, 3, "IACBC", new()
    {
        ['I'] = new("G | C/G", "-h. | -h D5q", Lead.Kalimba, 0.45, "0.2.3."),
        ['A'] = new("G | C | G | C | Em | C | Am | D",
            """
            B5h A5q | E5h G5q | B5h D6q | C6h. |
            B5h G5q | E5q G5q C6q | B5q A5q G5q | A5h.
            """, Lead.Kalimba, 0.55, "0.2.3."),
        ['C'] = new("G | C | G | C | Em | C | D7 | G",
            """
            B5h A5q | E5h G5q | B5h D6q | C6h. |
            B5h G5q | E5q G5q C6q | A5q G5q F#5q | G5h.
            """, Lead.Kalimba, 0.6, "012321", Duet: true),
        ['B'] = new("C | D | Bm | Em | Am | D | G | G",
            """
            E5h D5q | D5q C5q A4q | D5h B4q | B4h G4q |
            C5h B4q | A4q F#4q D4q | G4h. | -h D5q
            """, Lead.Whistle, 0.62, "013231"),
    });

    /// <summary>For races: a jig in a minor key.</summary>
    public static readonly Piece OverTheHill = new("Over the hill", 186, 3, 1.5, "IAABBCAB", new()
    {
        ['I'] = new("Em | D | C | B7", "-h. | -h. | -h. | -q. D#5e E5e F#5e", Lead.Fiddle, 0.6, "D.UD.U", "D..d.. s.ss.s"),
        ['A'] = new("Em | Em | D | D | Em | C | D | Em",
            """
            E5e F#5e G5e B5q G5e | A5e G5e F#5e G5q E5e | D5e E5e F#5e A5q F#5e | G5e F#5e E5e F#5q D5e |
            E5e F#5e G5e B5q D6e | C6e B5e G5e E5q G5e | F#5e G5e A5e F#5q D5e | E5q. E5q.
            """, Lead.Fiddle, 0.8, "D.UD.UD.UDUU", "D.td.tD.tdtt s.Ss.S"),
        ['B'] = new("G | D | Em | Bm | C | G | D | Em",
            """
            B5q D6e B5q G5e | A5q F#5e D5e E5e F#5e | G5q B5e G5q E5e | F#5q. D5e E5e F#5e |
            G5q E5e C5e D5e E5e | D5e E5e G5e B5q. | A5e B5e A5e F#5e G5e F#5e | E5q. -q.
            """, Lead.Fiddle, 0.9, "D.UDUUD.UD.U", "D.tD.tD.ttdt s.Ss.S", Duet: true),
        ['C'] = new("C | C | D | D | Em | Em | B7 | B7",
            "E5h. | G5h. | F#5h. | A5h. | G5h. | B5h. | B5q. A5q. | F#5q. D#5q.", Lead.Flute, 0.75, "0.23.2", "D..... S.sS.s"),
    });

    /// <summary>For dressing up: light and plucked, with a surprising G sharp.</summary>
    public static readonly Piece Ribbons = new("Ribbons and buttons", 108, 4, 2, "IABAE", new()
    {
        ['I'] = new("G | D7", "-w | -h. D5q", Lead.Kalimba, 0.6, "0.U.0.U.", "........ s.sss.ss"),
        ['A'] = new("G | C | Am | D7 | G | E7 | Am D | G",
            """
            D5e G5e B5q G5e D5e -q | G5e C6e E6q C6q -q | C6e A5q E5e A5q -q | F#5e A5e C6q A5q -q |
            B5e A5e G5q D5q -q | E5e G#5e B5q G#5q -q | A5e C6e B5e A5e F#5q A5q | G5q D5q G5q -q
            """, Lead.Kalimba, 0.75, "0.U.0.U.0.U.0UU.", "d...t..td.d.t... s.sss.ss"),
        ['B'] = new("C | G/B | Am | G | C | G/B | A7 | D7",
            """
            E5q G5q C6h | D6q. B5e G5h | C6q B5q A5h | B5h. -q |
            E5q G5q C6h | D6q. B5e G5h | A5q. G5e E5q C#6q | D6q C6q F#5h
            """, Lead.Flute, 0.75, "0.230.32", "d..dt... s.s.s.s.", Duet: true),
        ['E'] = new("G | Em | Am D | G",
            "B5q. A5e G5h | G5q. F#5e E5h | E5q C5q F#5q A5q | G5h -h", Lead.Kalimba, 0.65, "0.U.0.U.", "d...t... s.sss.ss", Duet: true),
    }, Swing: 0.22, Muted: 0.8, Held: 0.75);

    /// <summary>
    /// The main melody of the valley: seven notes, one for each carved stone. At the end a viola plays it low and a flute answers; the
    /// seventh note is the first one an octave higher.
    /// </summary>
    public static readonly Piece WalkOn = new("Walk on", 78, 4, 2, "IABCE", new()
    {
        ['I'] = new("D | Asus4 A", "-w | -w", Lead.Flute, 0.5, "0.2.3.2."),
        ['A'] = new("D | G D/F# | Em A | D | D | Bm | G A | D",
            """
            D5h A5h | B5h F#5h | G5h E5h | D5h. -q |
            D5h A5h | B5h F#5h | G5q. A5e E5h | D5h. -q
            """, Lead.Flute, 0.72, "01232123", "d....... ....s..."),
        ['B'] = new("G | D/F# | Em | Bm | G | D/F# | Em | A",
            """
            B5q. A5e G5h | A5q. G5e F#5h | G5h B5h | F#5h. -q |
            B5q. A5e G5h | A5q. B5e D6h | B5q A5q G5h | E5h. -q
            """, Lead.Fiddle, 0.8, "01230132", "d...t... ..s...s.", Duet: true),
        ['C'] = new("D | G D/F# | Em A | Bm", "D4h A4h | B4h F#4h | G4h E4h | D4h. -q", Lead.Viola, 0.65, "0.2.3.2."),
        ['E'] = new("G | D/F# | Em A | D", "D5h B5h | A5h F#5h | G5h E5h | D6h. -q", Lead.Flute, 0.75, "01232123", "d....... ....s..."),
    });

    /// <summary>For the letter in the intro, fifty seconds: a quiet version of the main melody.</summary>
    public static readonly Piece Letter = new("The letter", 72.672, 4, 2, "IAE", new()
    {
        ['I'] = new("D | G/D | D", "-w | -w | -w", Lead.Flute, 0.45, "0.2.3.2."),
        ['A'] = new("D | G D/F# | Em A | D | D | Bm | G A | D",
            """
            D5h A5h | B5h F#5h | G5h E5h | D5h. -q |
            D5h A5h | B5h F#5h | G5q. A5e E5h | D5h. -q
            """, Lead.Flute, 0.6, "0.2.3.2."),
        ['E'] = new("G | D/F# | Asus4 A | D", "B5h G5h | A5h F#5q -q | E5h. -q | D5h. -q", Lead.Flute, 0.5, "0...2..."),
    });

    /// <summary>For conversations: a quiet melody with many pauses that leaves room for the text.</summary>
    public static readonly Piece TeaFirst = new("Tea first", 92, 4, 2, "ABC", new()
    {
        ['A'] = new("C | F | C/E | G | Am | F | Dm G | C",
            """
            E5q F5q G5h | A5h F5h | G5q E5q C5h | D5h. -q |
            C5q D5q E5h | F5h A5h | F5h D5h | C5h. -q
            """, Lead.Kalimba, 0.5, "0.2.3.2."),
        ['B'] = new("Am | Em | F | C | Dm | G/B | C | G",
            """
            E5q A5q C6h | B5h G5h | A5q G5q F5h | G5h. -q |
            F5q A5q D6h | B5h G5h | E5q G5q C6h | B5h. -q
            """, Lead.Kalimba, 0.5, "0.2.3.2."),
        ['C'] = new("C | F | C/E | G | Am | Em | F G | C",
            """
            E5q F5q G5h | A5h F5h | G5q E5q C5h | D5h. -q |
            C5q D5q E5h | B5h G5h | F5h D5h | C5h. -q
            """, Lead.Kalimba, 0.5, "0.2.3.2."),
    }, Held: 0.9);

    /// <summary>For flag chases: a reel.</summary>
    public static readonly Piece OneFlagShort = new("One flag short", 150, 4, 2, "IAABBA", new()
    {
        ['I'] = new("D | A", "-w | -h -e A4e B4e C#5e", Lead.Fiddle, 0.6, "D.UDD.UD", "d..td.t. s.s.s.s."),
        ['A'] = new("D | D | G | A | D | Bm | G A | D",
            """
            D5e E5e F#5e A5e B5q A5q | F#5e A5e F#5e E5e D5h | G5e A5e B5e G5e D6q B5q | C#6e B5e A5e F#5e E5h |
            D5e E5e F#5e A5e B5q A5q | F#5e A5e B5e A5e F#5h | B5e A5e G5q E5q C#5q | D5h. -q
            """, Lead.Fiddle, 0.8, "D.UDD.UD", "D..td.tt s.Ss.sSs"),
        ['B'] = new("Bm | G | D | A | Bm | G | Em A | D",
            """
            B5q. A5e F#5h | B5q. A5e G5h | A5q. G5e F#5h | E5h. -q |
            D6q. B5e F#5h | B5q. A5e G5h | G5q B5q A5q E5q | D5h. -q
            """, Lead.Flute, 0.82, "D.UDD.UD", "D..td.tt s.Ss.sSs", Duet: true),
    });

    /// <summary>
    /// For Hushwood: two falling notes like an owl's call, and answers that get higher each time. The middle part is brighter.
    /// </summary>
    public static readonly Piece UnderPines = new("Under the pines", 69, 4, 2, "IABC", new()
    {
        ['I'] = new("Am | D/F#", "-w | -w", Lead.Viola, 0.45, "0...2..."),
        ['A'] = new("Am | D/F# | Am | G | Am | D | Em | Am",
            """
            C5q. A4e A4h | -q E4q F#4q G4q | C5q. A4e A4h | -q F#4q G4q B4q |
            E5q. C5e A4h | -q G4q A4q C5q | B4q. A4e G4h | A4h. -q
            """, Lead.Viola, 0.62, "0.2.3.2."),
        ['B'] = new("C | G/B | Am | D/F# | C | G/B | Am | Em",
            """
            G4q C5q E5h | D5q. B4e D5h | A5h E5q D5q | F#5q. E5e D5h |
            E5q. D5e C5h | D5q B4q G5h | E5q C5q A4h | B4h. -q
            """, Lead.Whistle, 0.7, "01232123", "d......."),
        ['C'] = new("Am | D | Am | G | Am | D/F# | Em | Am",
            """
            C5q. A4e E5h | D5q. E5e F#5h | E5q. D5e C5h | B4q. D5e G4h |
            C5q. A4e A4h | -q E4q F#4q G4q | G4q. F#4e G4h | A4h. -q
            """, Lead.Viola, 0.66, "0.2.3.2.", "d......."),
    });

    /// <summary>For riding: a walking song that rises like a lark and glides down again. It has a G instead of a G sharp.</summary>
    public static readonly Piece Lark = new("Lark weather", 96, 4, 2, "IABACE", new()
    {
        ['I'] = new("A | G", "-w | -w", Lead.Fiddle, 0.5, "01232123"),
        ['A'] = new("A | G | D | A | A | G | D | A",
            """
            A4q C#5e E5e A5h | B5q. A5e G5h | F#5q. E5e D5h | E5h. -q |
            A4q C#5e E5e A5h | B5h G5h | F#5q A5q D5h | C#5q. B4e A4h
            """, Lead.Fiddle, 0.7, "0123212301231232", "d...t... ..s...s."),
        ['B'] = new("Em | Em | D | D | G | D/F# | Em | G",
            """
            B4h E5h | G5q. F#5e E5h | F#5h. D5q | A4h. -q |
            B4q D5q G5h | A5q. F#5e D5h | G5q. A5e B5h | A5q. G5e D5h
            """, Lead.Flute, 0.76, "01230132", "d...t..t ..s...s.", Duet: true),
        ['C'] = new("F#m | D | A | G | F#m | D | Em | G",
            """
            C#5h A4h | F#4h A4h | E4q A4q C#5h | B4h. -q |
            C#5h A4h | F#4q A4q D5h | B4q. A4e G4h | B4h. -q
            """, Lead.Viola, 0.6, "0.2.3.2."),
        ['E'] = new("A | G | D | A | A | G | D | A",
            """
            A4q C#5e E5e A5h | B5q. A5e G5h | F#5q. E5e D5h | E5h. -q |
            A4q C#5e E5e A5h | D6q. B5e G5h | A5q F#5q D5q F#5q | E5q. C#5e A4h
            """, Lead.Flute, 0.78, "0123212301231232", "d...t..t ..s.s.s."),
    });

    public static readonly Piece[] All =
        [Morning, OpenGate, Lantern, OverTheHill, Ribbons, WalkOn, Letter, TeaFirst, OneFlagShort, UnderPines, Lark];
}
