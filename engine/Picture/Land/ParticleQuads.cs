namespace Engine;

/// <summary>Draws all particles of an effect in one call.</summary>
sealed class ParticleQuads
{
    /// <summary>This value instead of a streak tells the shader that the square lies flat.</summary>
    static readonly Vector3 s_level = new(0, 1000, 0);

    static readonly InstancePicks s_items = new();
    static Mesh? s_square;
    static Material? s_dot;

    readonly InstanceBuffer m_sent = new();

    public static void MakeRoom(int particles) => s_items.MakeRoom(particles);

    public void Draw(DrawList list, ParticleEffect effect, Bounds bounds)
    {
        s_items.Clear();
        bool moves = !effect.InWorld;
        var place = effect.Transform.ToWorld;
        foreach (ref readonly var particle in effect.Live)
        {
            var at = moves ? Vector3.Transform(particle.Position, place) : particle.Position;
            var own = particle.Custom;
            s_items.Add(new Instance(
                new(effect.SizeOf(particle), particle.Age / particle.Life, own.X, at.X), new(own.Y, own.Z, own.W, at.Y),
                new(effect.Lies ? s_level : particle.Velocity * effect.Streak, at.Z), (Vector4)effect.ColourOf(particle)));
        }
        if (s_items.Count == 0) return;
        m_sent.Set(s_items.Items, often: true);
        float away = Vector3.Distance(bounds.Centre, list.View.Eye);
        list.Add(effect.Mesh ?? Square, 0, effect.MaterialOf(0) ?? Dot, m_sent, 0, s_items.Count, away);
    }

    /// <summary>The default material of particles: a soft round dot.</summary>
    public static Material Dot
    {
        get
        {
            if (s_dot != null) return s_dot;
            const int side = 32;
            var texture = new Texture(side, side, mips: true) { Name = "Dot", Wrap = Wrap.Clamp };
            for (int i = 0; i < side * side; i++)
            {
                var away = new Vector2(i % side + 0.5f, i / side + 0.5f) / side * 2 - Vector2.One;
                float solid = Math.Clamp(1 - away.Length(), 0, 1);
                texture.Pixels().Slice(i * 4, 3).Fill(255);
                texture.Pixels()[i * 4 + 3] = (byte)(solid * solid * (3 - 2 * solid) * 255);
            }
            texture.Apply();
            return s_dot = new("Particle") { MainTexture = texture };
        }
    }

    static Mesh Square
    {
        get
        {
            if (s_square != null) return s_square;
            s_square = new();
            s_square.Resize(4, 6, VertexParts.Positions | VertexParts.Uv0);
            for (int i = 0; i < 4; i++)
            {
                s_square.Positions[i] = new((i & 1) - 0.5f, (i >> 1) - 0.5f, 0);
                s_square.Uv(0)[i] = new(i & 1, i >> 1, 0, 0);
            }
            ((ReadOnlySpan<uint>)[0, 2, 1, 1, 2, 3]).CopyTo(s_square.Indices);
            s_square.Apply();
            return s_square;
        }
    }
}
