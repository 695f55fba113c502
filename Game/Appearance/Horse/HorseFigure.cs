using HorseMotion;

/// <summary>The skeleton of a horse. Applies the horse's proportions to bones, hair and gaits. Belongs to the root of the body.</summary>
sealed class HorseFigure(Transform[] bones, HorseReins reins, PropertySet coat) : Component
{
    static readonly NameId s_mud = "_Mud", s_dust = "_Dust", s_rubbed = "_Rubbed";

    /// <summary>In the order of Skeleton.</summary>
    public Transform[] Bones => bones;
    public HorseReins Reins => reins;

    public CoatDirt Dirt
    {
        get;
        set
        {
            field = value;
            coat[s_mud] = value.Mud;
            coat[s_dust] = value.Dust;
        }
    }

    /// <summary>Bright where mud and dust were rubbed off.</summary>
    public Texture Rubbed { set => coat[s_rubbed] = value; }

    public HorseProportions Proportions
    {
        // Not stored here: the setter would otherwise ignore a riding horse as no change, and the reins would never get their marks.
        get => field ?? HorseProportions.Of();
        set
        {
            if (field == value) return;
            field = value;
            Stretch(value);
        }
    }

    /// <summary>Moves the joints to the positions of this build, and passes the horse's size to the gaits.</summary>
    void Stretch(HorseProportions proportions)
    {
        var joints = proportions.Joints;
        for (int bone = 0; bone < bones.Length; bone++)
            bones[bone].LocalPosition = bone == 0 ? joints[0] : joints[bone] - joints[Skeleton.Parent[bone]];
        // Springs measure the lengths of the bones, so they are reset after the joints have moved.
        var springs = new List<Springs>();
        Owner.GetComponentsList(springs);
        foreach (var swinging in springs) swinging.Roots = swinging.Roots;
        if (springs.Find(swinging => swinging.Roots.Contains(bones[(int)Bone.Mane1])) is { } mane) Underlay(mane.Shapes, joints);
        if (Owner.Get<HorseSteps>() is { } steps) steps.Frame = proportions.Frame;
        reins.Body = proportions;
    }

    /// <summary>Adds collision shapes so that mane and forelock can fly up but not sink below their rest position.</summary>
    void Underlay(List<SpringShape> shapes, Vector3[] joints)
    {
        shapes.Clear();
        var along = (joints[(int)Bone.Mane1] - joints[(int)Bone.Mane4]) / 3;
        for (int tip = (int)Bone.Mane1Tip; tip <= (int)Bone.Mane4Tip; tip += 2)
        {
            int neck = Skeleton.Parent[tip - 1];
            var middle = joints[tip] with { X = 0 } - joints[neck];
            shapes.Add(new(bones[neck], middle - along, middle + along / 3, joints[tip].X * 1.12f));
        }
        // The forelock lies on the forehead, also when the horse stretches its head forwards.
        const float forehead = 0.07f;
        var root = joints[(int)Bone.Forelock] - joints[(int)Bone.Head];
        var way = joints[(int)Bone.ForelockTip] - joints[(int)Bone.Forelock];
        var inwards = Vector3.Normalize(Vector3.Cross(Vector3.UnitX, way)) * forehead;
        shapes.Add(new(bones[(int)Bone.Head], root + inwards, root + inwards + way * 2, forehead));
    }
}
