using Content.Valley;
using static Content.Valley.Things;

namespace Content.Courses;

/// <summary>The plan of a barrel course. Positions are in metres within the valley.</summary>
/// <param name="From">Position of the starting gate; the horse waits behind it.</param>
/// <param name="To">Position of the finishing gate.</param>
/// <param name="Barrels">In the order in which they are ridden around.</param>
/// <param name="Stage">Where the player is shown with the result, and the direction in which the camera looks.</param>
sealed record CoursePlan(string Id, Vector2 From, Vector2 To, CoursePlan.Barrel[] Barrels, Vector3 Stage)
{
    const float Lesson = 5;

    public (Thing Kind, float X, float Z, float Heading)[] Around { get; init; } = [];

    /// <param name="Radius">Radius of the turn: positive to the right, negative to the left.</param>
    /// <param name="Offset">Position of the barrel relative to the centre of the turn, if something else is there.</param>
    public readonly record struct Barrel(float X, float Z, float Radius, Vector2 Offset = default)
    {
        public Vector2 Place => new Vector2(X, Z) + Offset;
    }

    /// <summary>
    /// The objects around the arena, which Yolet's lessons share. They stand outside, so that horses can canter along the fence.
    /// </summary>
    static readonly (Thing, float, float, float)[] s_arena =
    [
        (Bunting, 214, 91, 4), (Bunting, 197, 91.6f, 4), (Bale, 187.4f, 91.4f, 20), (Bale, 189.3f, 92.8f, 60), (Bale, 226.4f, 71, 10),
        (Bench, 219.5f, 44.2f, 335), (Picnic, 226.8f, 54, 250), (Things.Barrel, 181.6f, 72, 0), (HitchingRail, 183.2f, 79.4f, 70),
        // Closes the arena's entrance during a lesson.
        (Gate, 208, 46.5f, -2.4f),
    ];

    public static readonly CoursePlan[] All =
    [
        new("onboarding_course_01", new(204, 56), new(207, 56),
            [new(213.5f, 67, Lesson), new(195, 66.5f, -Lesson), new(204.5f, 79.5f, -Lesson)], new(203, 62, 20))
        {
            Around = s_arena,
        },
        new("onboarding_course_02", new(204, 56), new(207, 56),
            [new(213, 72, 4), new(197, 74, -4)], new(205, 64, 20))
        {
            Around = s_arena,
        },
        new("onboarding_course_03", new(204, 56), new(207, 56),
            [new(195.5f, 66, -Lesson), new(213.5f, 69.5f, Lesson), new(200.5f, 79.5f, -Lesson)], new(206, 62, 350))
        {
            Around = s_arena,
        },
        new("bale_waltz", new(186, -91), new(180, -91),
            [new(182, -67.5f, -4.6f), new(193, -80.5f, -4.6f), new(171, -80.5f, -4.6f)], new(182, -77, 20))
        {
            Around =
            [
                (Bunting, 176, -57.6f, -3), (Bunting, 190, -58.2f, -3), (HayCart, 206.5f, -76, 10), (Bale, 204.2f, -70.5f, 90),
                (Bale, 204.8f, -69, 30), (Bench, 158.6f, -72, 90), (Picnic, 157.4f, -79, 80),
            ],
        },
        new("clover_leaf", new(77, -143), new(66, -143),
            [new(70, -109, -5), new(81, -120, -5), new(70, -131, -5), new(59, -120, -5)], new(70, -120, 300))
        {
            Around =
            [
                (Bunting, 55, -100, 20), (Bunting, 87, -101, -20), (Bale, 91, -128, 10), (Bale, 92.4f, -126.6f, 70), (Bale, 49, -110, 0),
                (Picnic, 93, -112, 70), (Bench, 48, -128, 80), (RipeClover, 60, -107, 0), (RipeClover, 88, -134, 0),
                (RipeClover, 52, -137, 0), (RipeClover, 81.5f, -107.5f, 0),
                (CloverBed, 60, -107, 0), (CloverBed, 88, -134, 0), (CloverBed, 52, -137, 0), (CloverBed, 81.5f, -107.5f, 0),
            ],
        },
        new("bun_run", new(-56, -325.5f), new(-56, -322),
            [new(-83, -324.5f, 4.2f), new(-86, -337, 6.4f, new(-3, -1)), new(-63.6f, -335.2f, 4.2f)], new(-85, -328.5f, 315))
        {
            Around = [(Bale, -96.5f, -322, 30), (Bale, -95.2f, -320.8f, 80), (Bale, -76, -346.5f, 0)],
        },
        new("beach_barrels", new(-177, -332), new(-173, -332),
            [new(-163, -315, 5), new(-179, -313, -5), new(-168, -301, -5)], new(-171, -314, 265))
        {
            Around = [(Bunting, -158, -300, 60), (Bale, -155, -322, 20), (Bale, -156.4f, -323, 70), (Boat, -184.5f, -321, 100)],
        },
        new("lantern_spin", new(324.5f, -321), new(323, -314.5f),
            [new(328, -309, -3.3f), new(333, -321.5f, -3.3f), new(321.5f, -331, -3.3f), new(307, -328.5f, -3.3f), new(312.5f, -311, 3.3f)],
            new(310, -318, 300))
        {
            Around = [(Lamp, 344, -313, 0), (Lamp, 326, -341, 0), (Lamp, 301.5f, -315, 0), (Bale, 345, -324, 20)],
        },
    ];

}
