/// <summary>Shows which of several pages is open, by the dots below it.</summary>
sealed class PageDots : Component
{
    public int Page
    {
        get;
        set
        {
            field = value;
            for (int i = 0; i < Transform.Count; i++)
                Transform[i].Owner.Get<Image>()!.Colour = i == value ? Palette.Leather : Palette.Straw;
        }
    }
}
