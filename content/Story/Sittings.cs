/*
 * Photographs the characters one after another on a shared set and saves the pictures below a
 * folder. Take keeps two whole bodies per character and, through PortraitLayer, only the
 * differences for faces, eyes and a hat; TakeFaces makes one round icon each. A sitter is dressed
 * first, then posed and given an expression before it is shot, and it has to leave before the next
 * one uses the same camera.
 */
namespace Content;

/// <summary>Renders the portraits of the seven characters, layer by layer.</summary>
static class Sittings
{
    static readonly RectInt s_whole = new(0, 0, PortraitFrame.Width, PortraitFrame.Height);
    const string Side = NPCPortraitSetup.EYES_SIDE_ID;

    public static async Task Take(string folder)
    {
        await Avatars.Load();
        // Higher quality levels would make no difference in the studio.
        Quality.Current = 0;
        var (set, camera) = Studio();
        // Waits for each sitting, because all of them move the same camera.
        foreach (var person in ValleyPeople.All) await Sit(person, set, camera, folder);
    }

    /// <summary>Renders small round portraits for buttons.</summary>
    public static async Task TakeFaces(string folder)
    {
        var (set, camera) = Studio();
        foreach (var person in ValleyPeople.All)
        {
            var sitter = new PortraitSitter(person, set, camera);
            await sitter.Dress();
            sitter.Hold(PortraitStance.Standing());
            sitter.Feel("Smile", NPCPortraitSetup.EYES_PLAYER_ID);
            string name = StoryPictures.FaceOf(Enum.Parse<ConversationCharacter>(person.Name));
            PortraitIcon.Of(sitter.Shoot(sitter.Head)).SavePng(Path.Combine(folder, $"{name}.png"));
            sitter.Leave();
        }
        set.Destroy();
    }

    static (SceneObject Set, Camera Camera) Studio()
    {
        // The method Studio hides the class of the same name here, hence the global prefix.
        const string layer = global::Studio.Riders;
        // The studio's eye is built before the portrait camera, which takes over its lighting.
        var set = new SceneObject("Set", global::Studio.PlaceOf(layer), layer: layer)
        {
            StudioEye.Build(layer, isLive: false, out var eye),
            new SceneObject("Portrait camera", turn: Angles.Yaw(180), layer: layer)
            {
                new Camera
                {
                    // Disabled, as PortraitSitter.Shoot renders it on demand. It faces the
                    // character, so the picture's x runs against the set's x.
                    Enabled = false, Clear = Clear.Colour, Far = 60, Layers = Layers.Mask(layer), VolumeLayers = 0, Effects = false,
                    IsCloseUp = true, Orthographic = true, Lighting = eye.Camera.Lighting,
                }.As(out var camera),
            },
        };
        var view = new VirtualCamera();
        set.Add(new SceneObject("Light", new(0, 1.5f, 5), Angles.Yaw(180), layer: layer) { view });
        Scenes.Kept.Add(set);
        eye.Look(view);
        return (set, camera);
    }

    static async Task Sit(ValleyPerson person, SceneObject set, Camera camera, string folder)
    {
        var sitter = new PortraitSitter(person, set, camera);
        await sitter.Dress();
        // The place ends up in the file name as a border, from which the trimmed picture finds its
        // position in the frame again.
        void Keep(string name, Picture picture, RectInt place) =>
            PortraitPrint.Save(Path.Combine(folder, $"{person.Name}/{name}"), picture, place);
        string own = PortraitFrame.Stances[Enum.Parse<ConversationCharacter>(person.Name)];
        var area = sitter.Face;
        sitter.Hold(PortraitStance.Standing());
        sitter.Feel("Calm", Side);
        var standing = sitter.Shoot(s_whole);
        Keep(PortraitFrame.Standing, standing, s_whole);
        // The base for the faces. It has the same area as they do, because PortraitLayer compares
        // pixels by index.
        var calm = sitter.Shoot(area);
        foreach (string expression in PortraitFrame.Expressions)
        {
            sitter.Feel(expression, Side);
            var face = sitter.Shoot(area);
            Keep($"Face/{expression}", PortraitLayer.Of(calm, face), area);
            foreach (string eyes in PortraitFrame.Eyesight)
            {
                sitter.Feel(expression, eyes);
                // Compared with the face of the same expression, not with the calm one, so this
                // layer belongs on top of that face.
                Keep($"Eyes/{expression}/{eyes}", PortraitLayer.Of(face, sitter.Shoot(area)), area);
            }
        }
        // Kept as a whole picture, since the body differs everywhere. The face layers still fit,
        // because Hold brings the head to the same place.
        sitter.Hold(PortraitStance.Of(person.Name));
        sitter.TakeInHand();
        sitter.Feel("Calm", Side);
        Keep(own, sitter.Shoot(s_whole), s_whole);
        if (person.Best?.Slot == AvatarCosmeticSlot.Hat)
        {
            await sitter.PutOnHat();
            // Back to the pose of the first picture, or the layer would contain the moved body as
            // well. The expression was last set to Calm, as it was there.
            sitter.Hold(PortraitStance.Standing());
            Keep("Hat", PortraitLayer.Of(standing, sitter.Shoot(s_whole)), s_whole);
        }
        sitter.Leave();
    }
}
