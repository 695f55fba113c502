namespace Quorvik.UI;

/// <summary>Keeps a plain text in the player's language: everything in it appears as it is written, tags too.</summary>
public sealed class LocaliseText : LocaliseTextBase
{
    public ASmartText TextComponent
    {
        get
        {
            if (field != null) return field;
            field = Owner.Get<ASmartText>() ?? throw new InvalidOperationException($"{Transform.Path} has no text to translate.");
            field.SupportRichText = false;
            return field;
        }
    }

    protected override string Value { get => TextComponent.Text; set => TextComponent.Text = value; }
}
