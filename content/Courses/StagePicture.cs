using Content.Valley;

namespace Content.Courses;

/// <summary>
/// Rates the picture behind the result of a race: what hides the riders or seems to grow out of their heads, what is cut off by the edge of
/// the picture or by the sheet with the result, and where the sun is.
/// </summary>
sealed class StagePicture
{
    /// <summary>Things that are lower only matter in front of the riders' horses, in metres.</summary>
    const float Low = 0.8f;
    /// <summary>Things that are lower don't matter at all, in metres.</summary>
    const float Lowest = 0.4f;
    /// <summary>Things that are farther away belong to the landscape, in metres.</summary>
    const float Farthest = 60;
    /// <summary>From this distance on, cut-off things are less and less noticeable, in metres.</summary>
    const float Close = 15;
    /// <summary>From this distance on, they aren't noticeable at all, in metres.</summary>
    const float Far = 45;
    /// <summary>The upper end of the rider's head, in metres above the ground.</summary>
    const float Head = 2.45f;
    /// <summary>The lower end of the rider's head, in metres above the ground.</summary>
    const float Chin = 2.05f;
    /// <summary>The middle of horse and rider, in metres above the ground.</summary>
    const float Chest = 1.4f;
    /// <summary>Half the width of a horse with its rider, in metres.</summary>
    const float Wide = 0.7f;
    /// <summary>Half the width of the area around the head, in metres.</summary>
    const float Beside = 0.55f;
    /// <summary>What each fault counts, compared with uneven ground.</summary>
    const float Hidden = 20, HiddenLegs = 60, Cut = 12, Grown = 6, Backlit = 10, Shaded = 4;
    const float Ratio = 16 / 9f;

    static readonly Bounds s_sign = new(new(-0.8f, 0, -0.8f), new(0.8f, 3, 0.8f));
    /// <summary>The whole picture.</summary>
    static readonly Area s_whole = new(-1, -1, 1, 1);
    /// <summary>The part of the picture that a sheet with texts covers.</summary>
    static readonly Area s_sheet = new(-1, -0.55f, -0.27f, 0.6f);

    static readonly Lazy<Tall[]> s_things = new(static () =>
    {
        var sizes = new Dictionary<Thing, Bounds>();
        return
        [
            .. PlacedThings.Current.Spots.Select(spot =>
            {
                var thing = PlacedThings.ThingAt(spot);
                if (!sizes.TryGetValue(thing, out var size)) sizes[thing] = size = thing.Build(thing.Levels - 1).ToMesh().Bounds;
                return new Tall(size.Placed(spot.Matrix), thing.IsTree);
            }).Where(static thing => thing.Room.Size.Y > Lowest),
        ];
    });

    readonly Land m_land;
    readonly Tall[] m_things;

    readonly record struct Tall(Bounds Room, bool IsTree);

    /// <summary>A part of the picture.</summary>
    readonly record struct Area(float Left, float Low, float Right, float High)
    {
        public float Size => MathF.Max(0, Right - Left) * MathF.Max(0, High - Low);
        public Area Within(Area other) =>
            new(MathF.Max(Left, other.Left), MathF.Max(Low, other.Low), MathF.Min(Right, other.Right), MathF.Min(High, other.High));
    }

    /// <param name="signs">The positions of signposts, which the game places.</param>
    public StagePicture(Land land, Vector2 near, IEnumerable<Vector3> signs)
    {
        m_land = land;
        m_things =
        [
            .. s_things.Value.Concat(signs.Select(static sign => new Tall(new(s_sign.Min + sign, s_sign.Max + sign), false)))
                .Where(thing => Vector2.Distance(new(thing.Room.Centre.X, thing.Room.Centre.Z), near) < Farthest),
        ];
    }

    /// <summary>Returns the sum of all faults.</summary>
    public float Penalty(CourseStage stage)
    {
        var eye = new Eye(stage);
        CoursePose[] riders = stage is { Left: { } left, Right: { } right } ? [left, stage.Player, right] : [stage.Player];
        var view = Vector3.Normalize(stage.LooksAt - stage.Eye);
        float faults = Backlit * MathF.Max(0, Vector3.Dot(view, Vector3.Normalize(Daylight.TowardsSun with { Y = 0 })) + 0.2f);
        faults += Shaded * ShadeAt(stage.Player.Place);
        foreach (var thing in m_things)
        {
            if (eye.See(thing.Room, out float distance) is not { } whole || whole.Within(s_whole) is not { Size: > 0 } seen) continue;
            float near = Math.Clamp((Far - distance) / (Far - Close), 0, 1);
            float visible = seen.Size - seen.Within(s_sheet).Size;
            // The stem of a tree may be seen without its top, but not branches without a stem.
            float middle = (whole.Left + whole.Right) / 2;
            bool isTreeWithStem = thing.IsTree && middle is > -1 and < 1, isLow = thing.Room.Size.Y < Low;
            if (!isTreeWithStem && !isLow) faults += Cut * near * MathF.Sqrt(visible / s_whole.Size) * (1 - visible / whole.Size);
            foreach (var rider in riders)
            {
                var (body, head, away) = eye.Rider(rider.Place);
                if (distance < away) faults += (isLow ? HiddenLegs : Hidden) * whole.Within(body).Size / body.Size;
                // The stem of a tree is narrow. Of other things, only the edges are a fault: a wall behind the head is none.
                else if (isLow) continue;
                else if (thing.IsTree ? middle > head.Left && middle < head.Right && whole.High > head.High
                    : whole.Within(head).Size is > 0 and var common && common < head.Size * 0.99f) faults += Grown * near;
            }
        }
        return faults;
    }

    /// <summary>Returns 1 if a thing or a hill stands between a rider and the sun, and less where the ground slopes away from it.</summary>
    float ShadeAt(Vector3 rider)
    {
        const float step = 1.5f, things = 30, hills = 800, around = 6;
        var sun = Daylight.TowardsSun;
        for (float far = step; far < hills; far += far < things ? step : far / 10)
        {
            var place = rider + new Vector3(0, Chest, 0) + sun * far;
            if (m_land.HeightAt(place.X, place.Z) > place.Y) return 1;
            if (far < things && Array.Exists(m_things, thing => thing.Room.Contains(place))) return 1;
        }
        return Math.Clamp(2 * (1 - Vector3.Dot(m_land.NormalAt(rider.X, rider.Z, around), sun) / sun.Y), 0, 1);
    }

    /// <summary>Calculates where something is in the picture.</summary>
    readonly struct Eye
    {
        const float Nearest = 0.3f;

        readonly Vector3 m_place, m_ahead, m_right, m_up;
        readonly float m_tall;

        public Eye(CourseStage stage)
        {
            m_place = stage.Eye;
            m_ahead = Vector3.Normalize(stage.LooksAt - stage.Eye);
            m_right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, m_ahead));
            m_up = Vector3.Cross(m_ahead, m_right);
            m_tall = MathF.Tan(float.DegreesToRadians(stage.Lens / 2));
        }

        /// <summary>Returns the area that a thing covers, null if it is behind the camera, and its distance.</summary>
        public Area? See(Bounds room, out float distance)
        {
            var area = new Area(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
            distance = float.MaxValue;
            bool isAhead = false;
            for (int corner = 0; corner < 8; corner++)
            {
                var way = new Vector3((corner & 1) == 0 ? room.Min.X : room.Max.X, (corner & 2) == 0 ? room.Min.Y : room.Max.Y,
                    (corner & 4) == 0 ? room.Min.Z : room.Max.Z) - m_place;
                float ahead = Vector3.Dot(way, m_ahead), scale = 1 / (MathF.Max(ahead, Nearest) * m_tall);
                isAhead |= ahead > Nearest;
                distance = MathF.Min(distance, MathF.Max(ahead, Nearest));
                float x = Vector3.Dot(way, m_right) * scale / Ratio, y = Vector3.Dot(way, m_up) * scale;
                area = new(MathF.Min(area.Left, x), MathF.Min(area.Low, y), MathF.Max(area.Right, x), MathF.Max(area.High, y));
            }
            return isAhead ? area : null;
        }

        /// <summary>Returns the areas of a horse with its rider and of the rider's head, and their distance.</summary>
        public (Area Body, Area Head, float Distance) Rider(Vector3 place)
        {
            var way = place - m_place;
            float distance = Vector3.Dot(way, m_ahead), scale = 1 / (distance * m_tall), across = scale / Ratio;
            float x = Vector3.Dot(way, m_right) * across, y = Vector3.Dot(way, m_up) * scale;
            return (new(x - Wide * across, y, x + Wide * across, y + Head * scale),
                new(x - Beside * across, y + Chin * scale, x + Beside * across, y + Head * scale), distance);
        }
    }
}
