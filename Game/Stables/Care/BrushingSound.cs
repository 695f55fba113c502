/// <summary>The sound of a brush on a horse's coat, from the touch until the brush is lifted.</summary>
/// <param name="brush">The kind of brush, a value of the parameter "HasInteractible".</param>
sealed class BrushingSound(string brush)
{
    const float HandVelocity = 0.4f;

    Sound? m_sound;

    public void Play()
    {
        m_sound = Sound.New(GameSounds.Find(GameSounds.Brushing));
        m_sound?.Set("HandVelocity", HandVelocity);
        m_sound?.Set("HasInteractible", brush);
        m_sound?.Play();
    }

    public void Stop(bool fade)
    {
        if (m_sound) m_sound.Stop(fade);
        m_sound = null;
    }
}
