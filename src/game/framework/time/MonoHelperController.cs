using Lyr.GameEvents;

namespace Lyr.Engine;

/// <summary>Owns the <see cref="MonoHelper"/> on the root object and hands it the requests for timed work.</summary>
public sealed class MonoHelperController : Controller
{
    MonoHelper? helper;

    public override void Initialize() => helper = MainEntry.Instance.Node.Add<MonoHelper>();

    /// <summary>Later requests are dropped. The root object itself goes last, after the scene.</summary>
    public override void Release()
    {
        helper?.Remove();
        helper = null;
    }

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<StartCoroutineEvent>(OnStartRoutine, on);
        bus.Listen<StopCoroutineEvent>(OnStopRoutine, on);
        bus.Listen<InvokeActionEvent>(OnInvoke, on);
        bus.Listen<InvokeRepeateActionEvent>(OnRepeat, on);
        bus.Listen<CancelInvokeActionEvent>(OnCancel, on);
    }

    void OnStartRoutine(StartCoroutineEvent request) => helper?.StartRoutine(request.routine);

    void OnStopRoutine(StopCoroutineEvent request) => helper?.StopRoutine(request.routine);

    void OnInvoke(InvokeActionEvent request) =>
        helper?.InvokeCallback(request.action, request.duration, request.actionKey, repeat: false);

    void OnRepeat(InvokeRepeateActionEvent request) =>
        helper?.InvokeCallback(request.action, request.repeateWait, request.actionKey, repeat: true);

    void OnCancel(CancelInvokeActionEvent request) => helper?.CancelInvokeWithKey(request.key);
}
