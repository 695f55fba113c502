namespace Engine;

/// <summary>A clip prepared for playing: bones by number, markers in order. Shared by all players of the clip.</summary>
sealed class ClipTracks
{
    readonly Track[] m_tracks;
    readonly (float Share, string Name)[] m_markers;

    public ClipTracks(Clip clip)
    {
        m_tracks = new Track[clip.Bones.Count];
        for (int i = 0; i < m_tracks.Length; i++) m_tracks[i] = new(clip.Bones[i]);
        m_markers = [.. clip.Markers.Select(marker => (Share: ShareOf(clip, marker.Time), marker.Name)).OrderBy(marker => marker.Share)];
    }

    /// <summary>In a loop the end is the same moment as the start.</summary>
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

    /// <summary>Writes the difference from the first frame, in the space of each bone.</summary>
    public void WriteChange(PoseWriter into, float time)
    {
        foreach (ref readonly var track in m_tracks.AsSpan())
        {
            if (track.Rotation is { } rotation) into.Turn(track.Bone, Quaternion.Conjugate(rotation.Values[0]) * rotation.At(time));
            if (track.Position is { } position) into.Move(track.Bone, position.At(time) - position.Values[0]);
            if (track.Scale is { } scale) into.Scale(track.Bone, scale.At(time) / scale.Values[0]);
        }
    }

    /// <summary>
    /// Reports each marker from one moment up to, but not including, another. Markers of skipped rounds are reported once.
    /// </summary>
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
