/// <summary>Base class of the minigames in which the player moves a tool over the horse, with one finger or the mouse.</summary>
/// <param name="sound">Played while the tool is used.</param>
abstract class ABrushMinigame(string sound) : AHorseCareMinigame
{
    protected readonly BrushingSound m_brushingSoundInstance = new(sound);
    /// <summary>The pointer that moves the tool; others are ignored.</summary>
    protected int m_activeTouchID = NoTouch;

    /// <summary>The picture of the tool that follows the pointer.</summary>
    protected abstract CareTool Tool { get; }

    public sealed override void OnPointerDown(PointerEvent e)
    {
        if (Progress >= 1 || m_activeTouchID != NoTouch) return;
        m_interactions++;
        m_activeTouchID = e.Id;
        if (TryBegin(e)) TakeTool(e.Position);
    }

    public sealed override void OnPointerUp(PointerEvent e)
    {
        if (e.Id == m_activeTouchID) OnDragEnd();
    }

    /// <summary>Returns false if the tool can't be used at this place.</summary>
    protected virtual bool TryBegin(PointerEvent e) => true;

    public virtual void OnDragEnd()
    {
        m_activeTouchID = NoTouch;
        Tool.Hide();
        m_brushingSoundInstance.Stop(fade: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        m_brushingSoundInstance.Stop(fade: true);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_brushingSoundInstance.Stop(fade: false);
    }

    void TakeTool(Vector2 position)
    {
        m_brushingSoundInstance.Play();
        Tool.Show(position);
    }
}
