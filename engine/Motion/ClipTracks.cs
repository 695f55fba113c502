namespace Engine;

/// <summary>A clip made ready to play: bones by number, markers in order. All players of the clip share it.</summary>
sealed class ClipTracks
{
    readonly Track[] m_tracks;
    readonly (float Share, string Name)[] m_markers;

    public ClipTracks(Clip clip)
    {
        m_tracks = [.. clip.Bones.Select(track => new Track(track))];
        m_markers = [.. clip.Markers.Select(marker => (ShareOf(clip, marker.Time), marker.Name)).OrderBy(marker => marker.Item1)];
    }

    /// <summary>The end of a loop is its start.</summary>
    static float ShareOf(Clip clip, float time)
    {
        float share = clip.Length > 0 ? time / clip.Length : 0;
        return clip.Loops ? share - MathF.Floor(share) : Math.Clamp(share, 0, 1);
    }

    public void Write(PoseWriter into, float time)
    {
        float[]? times = null;
        KeyPlace place = default;
        foreach (ref readonly var track in m_tracks.AsSpan())
        {
            if (track.Rotation is { } rotation) into.Turn(track.Bone, rotation.At(Find(rotation.Times)));
            if (track.Position is { } position) into.Move(track.Bone, position.At(Find(position.Times)));
            if (track.Scale is { } scale) into.Scale(track.Bone, scale.At(Find(scale.Times)));
        }

        KeyPlace Find(float[] wanted)
        {
            if (wanted != times) (times, place) = (wanted, new(wanted, time));
            return place;
        }
    }

    /// <summary>Writes what has changed since the first frame, as seen from each bone.</summary>
    public void WriteChange(PoseWriter into, float time)
    {
        foreach (ref readonly var track in m_tracks.AsSpan())
        {
            if (track.Rotation is { } rotation) into.Turn(track.Bone, Quaternion.Conjugate(rotation.Values[0]) * rotation.At(time));
            if (track.Position is { } position) into.Move(track.Bone, position.At(time) - position.Values[0]);
            if (track.Scale is { } scale) into.Scale(track.Bone, scale.At(time) / scale.Values[0]);
        }
    }

    /// <summary>Tells each marker from one moment up to, not including, another; a round that was skipped counts once.</summary>
    public void Mark(PoseWriter into, double from, double to, bool toEnd)
    {
        if (to - from > 1) to = from + 1;
        foreach (var (share, name) in m_markers)
            if (share >= from && (share < to || toEnd && share <= to)) into.Mark(name);
        if (toEnd) return;
        foreach (var (share, name) in m_markers)
            if (share < to - 1) into.Mark(name);
    }

    readonly struct Track(BoneTrack track)
    {
        public readonly BoneId Bone = track.Path;
        public readonly Keys<Vector3>? Position = Filled(track.Position), Scale = Filled(track.Scale);
        public readonly Keys<Quaternion>? Rotation = Filled(track.Rotation);

        static Keys<T>? Filled<T>(Keys<T>? keys) => keys?.Times.Length > 0 ? keys : null;
    }
}
