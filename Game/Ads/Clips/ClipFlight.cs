/// <summary>Describes a short film for a video reward: a few wild horses on a trail, and a camera that follows them.</summary>
/// <param name="Location">The place whose name is shown.</param>
/// <param name="Painting">Shown until the land has loaded.</param>
/// <param name="From">The first horse's distance from the beginning of the trail when the clip starts, in metres.</param>
/// <param name="To">The same distance when the clip ends; less than From when they run towards the beginning of the trail.</param>
sealed record ClipFlight(string Location, string Painting, string Trail, float From, float To)
{
    /// <summary>One clip for each location, except the Ashgrove, which the story keeps hidden.</summary>
    public static readonly IReadOnlyList<ClipFlight> All =
    [
        new("ashgrove_ranch", "ranch", "Dale Way", 100, 14)
        {
            Horses = ["lunessa", "malou", "solano"], Eyes = [new(6, 7, -16), new(5, 3, -9), new(7, 3.4f, 4)],
        },
        new("lark_meadow", "meadow", "Dale Way", 112, 226)
        {
            Horses = ["solano", "lunessa", "paprika"], Eyes = [new(-12, 8, 10), new(-7, 2.4f, 5), new(-9, 5, -9)],
        },
        new("littlebell", "littlebell", "Hay Lane", 292, 347)
        {
            Horses = ["tinka", "malou"], Eyes = [new(6, 5, -11), new(4.5f, 2.4f, -5), new(5, 3, 4)],
        },
        new("hushwood", "wood", "Dale Way", 560, 640)
        {
            Horses = ["lunessa", "kasimir", "larimar"], Eyes = [new(0.5f, 2.6f, 9), new(-1.6f, 2, 6), new(0.5f, 3, 8)],
        },
        new("heron_water", "lake", "Toll Road", 160, 222)
        {
            Horses = ["larimar", "yuki", "lunessa"], Eyes = [new(12, 4, -7), new(8, 2, 1), new(9, 3.4f, 8)],
        },
        new("lantern_hills", "hills", "Lantern Climb", 380, 440)
        {
            Horses = ["kasimir", "solano", "lunessa"], Eyes = [new(-7, 5, -9), new(-7, 2.4f, 1), new(-7, 3.4f, 5)],
        },
        new("the_grumbles", "hills", "Grumble Stairs", 14, 78)
        {
            Horses = ["lunessa", "yuki", "tinka"], Eyes = [new(1.5f, 3, 9), new(-1.5f, 2.2f, 6), new(2, 3.4f, 9)],
        },
    ];

    /// <summary>The first horse leads the others.</summary>
    public required string[] Horses { get; init; }
    /// <summary>
    /// Positions of the camera relative to the first horse: metres to the right, up, and ahead. The camera glides from one to the next.
    /// </summary>
    public required Vector3[] Eyes { get; init; }
}
