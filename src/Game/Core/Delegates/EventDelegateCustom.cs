using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Quorvel.Game.Core;

/// <summary>Calls that are known by name and can be stored with a template.</summary>
public static partial class UIEventDelegate
{
    /// <summary>"Call this method, or set this field, of that thing". Bosses keep their actions so, each under a name of its own.</summary>
    [SettingsGroup]
    public sealed partial class EventDelegateCustom
    {
        private const BindingFlags MethodFlags = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly;
        private const BindingFlags FieldFlags = BindingFlags.Instance | BindingFlags.Public;

        public string mEventName = "Event";
        public object? mTarget;

        /// <summary>How a template names the target: the first behaviour of this object that has the member, else the object itself.</summary>
        public SceneObject? On;

        public string mMethodName = "";
        public Parameter[] mParameters = [];
        public bool oneShot;

        private Action? _raw;
        private MemberInfo? _member;
        private object?[] _arguments = [];
        private bool _searched;

        public EventDelegateCustom()
        {
        }

        public object? target
        {
            get => mTarget ??= OwnerOn(On, mMethodName);
            set => Set(value, mMethodName);
        }

        public Parameter[] parameters
        {
            get
            {
                _ = Member();
                return mParameters;
            }
        }

        public static bool ExistMethod(object? target, string name) => name.Length > 0 && FindMethod(target?.GetType(), name) != null;

        public static bool ExistField(object? target, string name) =>
            name.Length > 0 && target?.GetType().GetMember(name, MemberTypes.Field | MemberTypes.Property, FieldFlags).Length > 0;

        /// <summary>Finds ahead what the first call would have to. What is not there yet is looked for again then.</summary>
        public void LookUp()
        {
            if (_raw != null || OwnerOn(On, mMethodName) is not Behaviour || Member() == null) return;
            foreach (var parameter in mParameters) parameter.LookUp();
        }

        /// <summary>Whether there was something to call.</summary>
        public bool Execute()
        {
            if (_raw != null)
            {
                _raw();
                return true;
            }

            // Looked for again each time until it is found: the target may not have been complete yet.
            _searched &= _member != null;
            switch (Member())
            {
                case FieldInfo field:
                    field.SetValue(mTarget, mParameters[0].Fresh());
                    return true;
                case PropertyInfo property:
                    property.SetValue(mTarget, mParameters[0].Fresh());
                    return true;
                case MethodInfo method:
                    Call(method);
                    return true;
                default:
                    return false;
            }
        }

        internal static object? OwnerOn(SceneObject? thing, string member) =>
            thing?.Behaviours.FirstOrDefault(behaviour => ExistMethod(behaviour, member) || ExistField(behaviour, member)) ?? (object?)thing;

        private void Call(MethodInfo method)
        {
            if (_arguments.Length != mParameters.Length) _arguments = new object?[mParameters.Length];
            var arguments = _arguments;
            for (var i = 0; i < arguments.Length; i++) arguments[i] = mParameters[i].Fresh();
            try
            {
                method.Invoke(mTarget, arguments);
            }
            catch (TargetInvocationException failure)
            {
                ExceptionDispatchInfo.Throw(failure.InnerException ?? failure);
            }
            catch (Exception refusal) when (refusal is ArgumentException or TargetParameterCountException)
            {
                Log.Error(Refused(method, refusal.Message));
            }

            for (var i = 0; i < arguments.Length; i++)
                if (mParameters[i].expectedType.IsByRef) mParameters[i].value = arguments[i];
        }

        private string Refused(MethodInfo method, string reason)
        {
            var expected = string.Join(", ",
                method.GetParameters()
                    .Select((parameter, place) => place == 0 ? $"{parameter.ParameterType.Name} {parameter.Name}" : parameter.ParameterType.Name));
            var received = string.Join(", ", mParameters.Select(parameter => parameter.type.Name));
            return $"Error calling {mTarget!.GetType().Name}.{method.Name}: {reason}\n  Expected: {OrNone(expected)}\n  Received: {OrNone(received)}\n";
        }

        /// <summary>The class itself comes before those it derives from. Of several with one name none is meant.</summary>
        private static MethodInfo? FindMethod(Type? type, string name)
        {
            for (; type != null; type = type.BaseType)
            {
                try
                {
                    if (type.GetMethod(name, MethodFlags) is { } method) return method;
                }
                catch (AmbiguousMatchException several)
                {
                    Log.Error($"{several.Message} Inner exception: {several.InnerException}");
                }
            }
            return null;
        }

        private static string OrNone(string types) => types.Length == 0 ? "no arguments" : types;

        private MemberInfo? Member()
        {
            if (_searched || target == null || mMethodName.Length == 0) return _member;

            _searched = true;
            var type = target.GetType();
            _member = FindMethod(type, mMethodName)
                      ?? (MemberInfo?)type.GetField(mMethodName, FieldFlags) ?? type.GetProperty(mMethodName, FieldFlags);
            switch (_member)
            {
                case MethodInfo method: Fit(method.GetParameters().Select(parameter => (parameter.Name!, parameter.ParameterType)).ToArray()); break;
                case FieldInfo field: Fit([(field.Name, field.FieldType)]); break;
                case PropertyInfo property: Fit([(property.Name, property.PropertyType)]); break;
                default: Log.Warn($"Could not find method or field '{mMethodName}' on {type.Name}"); break;
            }

            return _member;
        }

        /// <summary>Stored constants stay when there are as many as the member takes.</summary>
        private void Fit((string Name, Type Type)[] wanted)
        {
            if (mParameters.Length != wanted.Length) mParameters = Array.ConvertAll(wanted, _ => new Parameter());
            for (var i = 0; i < wanted.Length; i++)
                (mParameters[i].name, mParameters[i].expectedType) = (wanted[i].Name, wanted[i].Type);
        }
    }
}
