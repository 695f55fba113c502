using System.Collections.Concurrent;

namespace Content.Sounds;

/// <summary>Contains all effects as waves for the sound events.</summary>
sealed class Shelf
{
    readonly Dictionary<string, Wave[]> m_waves;

    public Shelf(IEnumerable<Effect> effects)
    {
        var takes = effects.SelectMany(effect => Enumerable.Range(0, effect.IsWide ? 1 : effect.Takes).Select(take => (effect, take)));
        m_waves = Partitioner.Create(takes, EnumerablePartitionerOptions.NoBuffering).AsParallel()
            .Select(one => (one.effect.Name, one.take, Wave: Record(one.effect, one.take))).ToList()
            .GroupBy(one => one.Name).ToDictionary(own => own.Key, own => own.OrderBy(one => one.take).Select(one => one.Wave).ToArray());
    }

    public IEnumerable<Wave> Waves => m_waves.Values.SelectMany(waves => waves);
    public Wave[] this[string name] => m_waves[name];

    static Wave Record(Effect effect, int take)
    {
        float[][] sides = [.. Enumerable.Range(take, effect.IsWide ? effect.Takes : 1).Select(effect.Render)];
        return Tape.ToWave($"{effect.Name} {take + 1}", sides, effect.IsDark ? Tape.Rate / 2 : Tape.Rate, effect.Loops && effect.IsDark);
    }
}
