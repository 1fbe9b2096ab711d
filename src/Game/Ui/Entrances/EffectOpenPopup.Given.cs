using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Brings a popup's body in each time it appears, or its rows one after another; in real time.</summary>
public sealed class EffectOpenPopup : Entrance
{
    public EffectType effectType;
    public float betweenTime = 0.05f;
    public List<SceneObject> listItems = [];

    private Vector2 _scale;

    public EffectOpenPopup() => actionTime = 0.36f;

    public enum EffectType { Scale, MoveUp, MoveLeft, MoveListItemLeft, MoveRight }

    protected override void OnWake() => _scale = Object.LocalScale;

    protected override void OnEnable() => DoEffect();

    public void DoEffect()
    {
        Finish();
        if (InPlay) Run(effectType switch { EffectType.Scale => Swell(), EffectType.MoveListItemLeft => LineUp(), _ => Enter() });
    }

    protected override void Rest()
    {
        if (effectType == EffectType.Scale) Object.LocalScale = _scale;
        else if (effectType == EffectType.MoveUp) Object.LocalPosition = Object.LocalPosition with { Y = 0 };
        else if (effectType != EffectType.MoveListItemLeft) Object.LocalPosition = Object.LocalPosition with { X = 0 };
        else
            foreach (var item in listItems) item.LocalPosition = item.LocalPosition with { X = 0 };
    }

    private IEnumerator Swell()
    {
        LetAnchorsGo();
        Object.LocalScale = Vector2.Zero;
        yield return null;
        Grow(_scale).Real().WhenDone(Finish);
    }

    private IEnumerator Enter()
    {
        var home = LetAnchorsGo();
        Object.LocalPosition = effectType == EffectType.MoveUp
            ? home with { Y = -Far.Y } : home with { X = effectType == EffectType.MoveLeft ? -Far.X : Far.X };
        yield return null;
        Move(Object, home).Real().WhenDone(Finish);
    }

    private IEnumerator LineUp()
    {
        foreach (var item in listItems) item.LocalPosition = item.LocalPosition with { X = -Far.X };
        yield return null;
        for (var i = 0; i < listItems.Count; i++)
        {
            var home = listItems[i].LocalPosition with { X = 0 };
            if (listItems[i].Active) Move(listItems[i], home).After(betweenTime * i).Real();
            else listItems[i].LocalPosition = home;
        }
    }
}
