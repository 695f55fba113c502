/// <summary>Lets volumes choose the colours of the sky and the haze before the distance, for everyone who looks at the valley.</summary>
static class HxLightingOverrideRendererFeature
{
    /// <summary>Once is enough for the whole game.</summary>
    public static void Create()
    {
        Add<SkyPalettePass>();
        Add<FogOverridePass>();
    }

    static void Add<T>() where T : RenderFeature, new()
    {
        if (RenderFeature.All.Exists(feature => feature is T)) return;
        var pass = new T();
        RenderFeature.All.Add(pass);
        pass.Use();
    }

    /// <summary>Air before far hills takes its colour from the sky, so both passes come before anything solid is drawn.</summary>
    public abstract class APass : RenderFeature
    {
        protected APass() => When = PassTime.BeforeSolid;

        /// <summary>Studios have a light of their own.</summary>
        protected override bool For(Camera camera) => camera.Lighting == null;
    }

    /// <summary>Tells shaders which palettes the sky shows.</summary>
    public sealed class SkyPalettePass : APass
    {
        static readonly NameId s_paletteIndexId = "_SkyPaletteIndex", s_paletteIndexNextId = "_SkyPaletteIndexNext",
            s_blendId = "_SkyPaletteBlend";

        protected override void Draw(Painter painter, Camera? camera)
        {
            var palette = Volume.At<SkyPaletteVolume>(camera!).PaletteIndex ?? default;
            Shader.Globals[s_paletteIndexId] = (float)palette.IndexA;
            Shader.Globals[s_paletteIndexNextId] = (float)palette.IndexB;
            Shader.Globals[s_blendId] = palette.Blend;
        }
    }

    /// <summary>Mixes the haze of volumes into that of the scene, which every picture begins with.</summary>
    public sealed class FogOverridePass : APass
    {
        static readonly NameId s_fogColorId = "_FogColour", s_fogParamsId = "_FogParams";

        protected override void Draw(Painter painter, Camera? camera)
        {
            if (ChosenFog.IsOn) return;
            var own = Volume.At<FogOverrideVolume>(camera!);
            if (!own.IsActive()) return;
            var scene = Engine.Lighting.World.Fog;
            var fog = Mix(scene, own);
            Shader.Globals[s_fogColorId] = fog.Colour;
            Shader.Globals[s_fogParamsId] = fog.Params;
        }

        /// <summary>Colours stay as the eye sees them: whoever takes them turns them into light.</summary>
        internal static (Colour Colour, Vector4 Params) Mix(Fog scene, FogOverrideVolume own)
        {
            const float Least = 0.0001f;
            var (colour, start, end) = MixRange(scene, own);
            float slope = MathF.Abs(end - start) > Least ? 1 / (end - start) : 0;
            return (colour, new(0, 0, -slope, end * slope));
        }

        internal static (Colour Colour, float Start, float End) MixRange(Fog scene, FogOverrideVolume own)
        {
            float share = Math.Clamp(own.BlendIntensity ?? 0, 0, 1);
            return (Colour.Lerp(scene.Colour, own.FogColor ?? scene.Colour, share),
                float.Lerp(scene.Start, own.StartDistance ?? scene.Start, share),
                float.Lerp(scene.End, own.EndDistance ?? scene.End, share));
        }
    }
}
