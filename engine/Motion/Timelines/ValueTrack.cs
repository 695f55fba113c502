using System.Collections;

namespace Engine;

/// <summary>
/// Sets values of an Animator: `{ 0, "Graze", 1 }` sets a value, `{ 1.4, "Look" }` fires a trigger. At the end the values are reset to 0.
/// </summary>
public sealed class ValueTrack(string name) : Track(name)
{
    readonly List<Word> m_words = [];

    public void Add(double time, NameId trigger) => m_words.Insert(new Word(time, trigger, null));
    public void Add(double time, NameId value, float amount) => m_words.Insert(new Word(time, value, amount));

    internal override TrackPlayer? Play(object? target, double length) =>
        Part<Animator>(target) is { } animator ? new Player(m_words, animator) : null;
    private protected override IEnumerable Items => m_words;

    readonly record struct Word(double Time, NameId Name, float? Amount) : ITimed;

    sealed class Player(List<Word> words, Animator animator) : TrackPlayer
    {
        public override bool IsBound => animator;

        public override void Show(double before, double now)
        {
            foreach (var (time, name, amount) in words)
                if (time <= before || time > now) continue;
                else if (amount is { } value) animator.SetValue(name, value);
                else animator.Fire(name);
        }

        /// <summary>Triggers that were skipped by stopping early are not fired any more.</summary>
        public override void End(double before, double now) { }

        public override void Release()
        {
            foreach (var (_, name, amount) in words) if (amount != null) animator.SetValue(name, 0);
        }
    }
}
