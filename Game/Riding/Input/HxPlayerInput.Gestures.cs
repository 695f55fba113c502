/// <summary>Passes touch gestures to their listeners.</summary>
sealed partial class HxPlayerInput
{
    readonly List<IPinchZoomHandler> m_pinchZoomHandlers = [];
    readonly List<ITouchDragHandler> m_touchDragHandlers = [];
    int m_draggingCounter, m_pinchZoomingCounter;
    bool m_canDrag = true;

    public bool IsDragging => m_draggingCounter > 0;
    public bool IsPinchZooming => m_pinchZoomingCounter > 0;
    public bool IsDraggingOrPinchZooming => m_draggingCounter + m_pinchZoomingCounter > 0;

    public void RegisterPinchZoomHandler(IPinchZoomHandler handler) => m_pinchZoomHandlers.Add(handler);
    public void UnregisterPinchZoomHandler(IPinchZoomHandler handler) => Remove(m_pinchZoomHandlers, handler);
    public void RegisterTouchDragHandler(ITouchDragHandler handler) => m_touchDragHandlers.Add(handler);
    public void UnregisterTouchDragHandler(ITouchDragHandler handler) => Remove(m_touchDragHandlers, handler);

    public void InjectPinchZoomStart()
    {
        m_pinchZoomingCounter++;
        foreach (var handler in m_pinchZoomHandlers) handler.OnPinchZoomStart();
    }

    public void InjectPinchZoom(float normalisedZoomOffset, float angle)
    {
        foreach (var handler in m_pinchZoomHandlers) handler.OnPinchZoom(normalisedZoomOffset, angle);
    }

    public void InjectPinchZoomEnd()
    {
        m_pinchZoomingCounter--;
        foreach (var handler in m_pinchZoomHandlers) handler.OnPinchZoomEnd();
    }

    public void InjectTouchDragStart(Vector2 position)
    {
        if (!m_canDrag) return;
        m_draggingCounter++;
        foreach (var handler in m_touchDragHandlers) handler.OnTouchDragStart(position);
    }

    /// <summary>Ignored while drags are disabled, so that the view doesn't jump when they are enabled again.</summary>
    public void InjectTouchDrag(Vector2 position, Vector2 delta)
    {
        if (!m_canDrag || m_draggingCounter == 0) return;
        foreach (var handler in m_touchDragHandlers) handler.OnTouchDrag(position, delta);
    }

    /// <summary>Ignored for a drag that was cancelled or never began.</summary>
    public void InjectTouchDragEnd()
    {
        if (!m_canDrag || m_draggingCounter == 0) return;
        m_draggingCounter--;
        foreach (var handler in m_touchDragHandlers) handler.OnTouchDragEnd();
    }

    /// <summary>Disabling drags ends the current one.</summary>
    public void EnableDragHandling(bool canDrag)
    {
        m_canDrag = canDrag;
        if (canDrag || m_draggingCounter == 0) return;
        m_draggingCounter = 0;
        foreach (var handler in m_touchDragHandlers) handler.OnTouchDragEnd();
    }

    static void Remove<T>(List<T> handlers, T handler)
    {
        int at = handlers.IndexOf(handler);
        if (at < 0) return;
        handlers[at] = handlers[^1];
        handlers.RemoveAt(handlers.Count - 1);
    }
}
