using System.Reflection;

namespace Quorvel.Game.Core;

public static partial class UIEventDelegate
{
    /// <summary>Where a parameter's value comes from.</summary>
    public enum ParameterType
    {
        Value = 0,
        Reference = 1,
    }

    /// <summary>One argument of a named call: a constant of the wanted type, or a member of another object read at each call.</summary>
    [SettingsGroup]
    public sealed class Parameter
    {
        public object? obj;

        /// <summary>How a template names the source. Without a field, its behaviour of the wanted type is the argument.</summary>
        public SceneObject? On;

        public string field = "";
        public ParameterType paramRefType;
        public string argStringValue = "";
        public int argIntValue;
        public float argFloatValue;
        public double argDoubleValue;
        public bool argBoolValue;
        public Colour argColor;
        public Vector2 argVector2;
        public Vector3 argVector3;
        public Vector4 argVector4;

        private object? _known;

        public Parameter()
        {
        }

        public Parameter(object value) => _known = value;

        public Parameter(object source, string member) => (obj, field, paramRefType) = (source, member, ParameterType.Reference);

        public string name { get; internal set; } = "";

        public Type expectedType { get; internal set; } = typeof(void);

        /// <summary>A constant is worked out once; what an out parameter brought back stays until the next call.</summary>
        public object? value
        {
            get => _known ?? (paramRefType == ParameterType.Value ? _known = Constant() : null) ?? Read();
            set => _known = value;
        }

        internal Type type => _known?.GetType() ?? obj?.GetType() ?? typeof(void);

        internal object? Fresh()
        {
            if (paramRefType == ParameterType.Reference) _known = null;
            return value;
        }

        /// <summary>Only constants and behaviours: what a member holds is read at the call.</summary>
        internal void LookUp()
        {
            if (paramRefType == ParameterType.Value) _known ??= Constant();
            if (_known == null && field.Length == 0) FindBehaviour();
        }

        private void FindBehaviour() =>
            obj ??= On?.Behaviours.FirstOrDefault(behaviour => expectedType != typeof(object) && expectedType.IsInstanceOfType(behaviour));

        private object? Constant() => expectedType switch
        {
            var type when type == typeof(string) => argStringValue,
            var type when type == typeof(int) => argIntValue,
            var type when type == typeof(float) => argFloatValue,
            var type when type == typeof(double) => argDoubleValue,
            var type when type == typeof(bool) => argBoolValue,
            var type when type == typeof(Colour) => argColor,
            var type when type == typeof(Vector2) => argVector2,
            var type when type == typeof(Vector3) => argVector3,
            var type when type == typeof(Vector4) => argVector4,
            { IsEnum: true } type => Enum.ToObject(type, argIntValue),
            _ => null,
        };

        private object? Read()
        {
            if (field.Length == 0) FindBehaviour();
            if (On != null) obj ??= EventDelegateCustom.OwnerOn(On, field);
            if (obj == null || field.Length == 0) return obj;
            if (obj.GetType().GetProperty(field) is { } property) return property.GetValue(obj);
            return obj.GetType().GetField(field) is { } member ? member.GetValue(obj) : obj;
        }
    }
}
