using Quorvik.UI;

/// <summary>Adds a dot for each item of a carousel, marks the current one, and scrolls to an item when its dot is pressed.</summary>
sealed class CarouselPips(ScrollGrid scrollGrid, PageDots dots) : Component
{
    const float TweenDuration = 0.5f;

    int m_cachedScrollGridItemCount;

    protected override void OnUpdate()
    {
        if (!scrollGrid.IsInitialised || scrollGrid.Provider is not { } provider) return;
        int count = provider.ScrollGridItemCount();
        if (count != m_cachedScrollGridItemCount) RegeneratePips(count);
        if (count == 0 || scrollGrid.IsTweenScrolling) return;
        // In an endless carousel, the index can be larger than the number of items.
        int middle = scrollGrid.FirstIndexOnVisibleMiddleRow % count;
        if (middle != dots.Page) dots.Page = middle;
    }

    void RegeneratePips(int count)
    {
        m_cachedScrollGridItemCount = count;
        Owner.DestroyChildren();
        for (int i = 0; i < count; i++)
        {
            int index = i;
            var pip = Ui.Dot();
            pip.Get<Image>()!.TakesPointers = true;
            // Not focusable, as keyboard and gamepad select the items themselves.
            pip.Add(new Button { ForPointersOnly = true, Clicked = () => OnPipPressed(index) });
            Owner.Add(pip);
        }
        dots.Page = Math.Clamp(dots.Page, 0, Math.Max(count - 1, 0));
    }

    void OnPipPressed(int index)
    {
        if (index == dots.Page) return;
        var direction = DetermineTweenDirection(dots.Page, index);
        dots.Page = index;
        scrollGrid.TweenScrollToIndex(index, duration: TweenDuration, direction: direction);
    }

    /// <summary>Returns the direction of the shorter way. Only an endless carousel has two ways.</summary>
    Side DetermineTweenDirection(int previous, int index)
    {
        int count = m_cachedScrollGridItemCount, forward = (index - previous + count) % count;
        bool goesBack = count - forward < forward;
        return goesBack == scrollGrid.Transform.BeginsAtRight ? Side.Right : Side.Left;
    }
}
