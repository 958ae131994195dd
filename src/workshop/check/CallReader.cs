using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Finds the words that stand between quotes in the game's code, and what they are handed to: names of sounds, of pictures, of elements of a
/// screen. It walks through the compiled code and keeps in mind which words lie on the stack. What is put together from pieces it doesn't
/// know.
/// </summary>
internal static class CallReader
{
    private const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> _codes = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    private static readonly Lazy<Call[]> _calls = new(static () =>
    [
        .. typeof(Layout).Assembly.GetTypes().AsParallel().AsOrdered()
            .SelectMany(static type => type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All))).SelectMany(CallsIn),
    ]);

    private static readonly Lazy<HashSet<string>> _words = new(static () => [.. Calls.Where(static call => call.Called == null).Select(static call => call.Given[0][0])]);

    /// <summary>All calls that hand over words or fetch the view of a screen; and each word once more by itself, for those that go into lists.</summary>
    public static IReadOnlyList<Call> Calls => _calls.Value;

    /// <summary>All words that stand in the code.</summary>
    public static IReadOnlySet<string> Words => _words.Value;

    private static List<Call> CallsIn(MethodBase method)
    {
        var calls = new List<Call>();
        if (method.GetMethodBody() is not { } body || method.DeclaringType!.Namespace?.StartsWith("Vintrel") == true)
            return calls;
        ReadOnlySpan<byte> code = body.GetILAsByteArray();
        // What lies on the stack where a jump arrives. An entry holds the words that a value may be; none for anything else.
        var arrivals = new Dictionary<int, string[][]>();
        foreach (ExceptionHandlingClause clause in body.ExceptionHandlingClauses)
            arrivals[clause.HandlerOffset] = clause.Flags is ExceptionHandlingClauseOptions.Clause or ExceptionHandlingClauseOptions.Filter ? [[]] : [];
        var stack = new List<string[]>();
        bool goesOn = true;
        for (int at = 0; at < code.Length;)
        {
            if (arrivals.TryGetValue(at, out string[][]? arrived))
                stack = goesOn && arrived.Length == stack.Count ? [.. stack.Zip(arrived, static (one, other) => one.Union(other).ToArray())] : [.. arrived];
            else if (!goesOn)
                stack.Clear();
            OpCode now = _codes[code[at] == 0xFE ? BinaryPrimitives.ReadInt16BigEndian(code[at..]) : code[at]];
            at += now.Size;
            ReadOnlySpan<byte> operand = code.Slice(at, SizeOf(now, code[at..]));
            at += operand.Length;
            goesOn = now.FlowControl is not (FlowControl.Branch or FlowControl.Return or FlowControl.Throw);
            if (now.OperandType == OperandType.InlineMethod && now.FlowControl == FlowControl.Call)
            {
                Pass(method, now, BinaryPrimitives.ReadInt32LittleEndian(operand), stack, calls);
                continue;
            }
            string[] word = now.OperandType == OperandType.InlineString ? [method.Module.ResolveString(BinaryPrimitives.ReadInt32LittleEndian(operand))] : [];
            if (word.Length > 0)
                calls.Add(new Call(method, null, [word]));
            string[] copied = now.Value == OpCodes.Dup.Value && stack.Count > 0 ? stack[^1] : word;
            Drop(stack, now.Value == OpCodes.Ret.Value ? 0 : Count(now.StackBehaviourPop));
            for (int i = Count(now.StackBehaviourPush); i > 0; i--)
                stack.Add(copied);
            foreach (int target in TargetsOf(now, operand, at))
                if (target > at)
                    arrivals[target] = arrivals.TryGetValue(target, out string[][]? other) && other.Length == stack.Count
                        ? [.. stack.Zip(other, static (one, more) => one.Union(more).ToArray())] : [.. stack];
        }
        return calls;
    }

    /// <summary>Takes what a call is given from the stack, and puts there what it answers.</summary>
    private static void Pass(MethodBase caller, OpCode code, int token, List<string[]> stack, List<Call> calls)
    {
        Type[]? typeWords = caller.DeclaringType!.IsGenericType ? caller.DeclaringType.GetGenericArguments() : null;
        MethodBase called = caller.Module.ResolveMethod(token, typeWords, caller.IsGenericMethod ? caller.GetGenericArguments() : null)!;
        int count = called.GetParameters().Length;
        string[][] given = [.. stack.TakeLast(count)];
        if (given.Length == count && (Array.Exists(given, static words => words.Length > 0) || (called as MethodInfo)?.ReturnType == typeof(LayoutView)))
            calls.Add(new Call(caller, called, given));
        bool isNew = code.Value == OpCodes.Newobj.Value;
        Drop(stack, count + (called.IsStatic || isNew ? 0 : 1));
        if (isNew || called is MethodInfo { ReturnType: var answer } && answer != typeof(void))
            stack.Add([]);
    }

    private static void Drop(List<string[]> stack, int count) => stack.RemoveRange(Math.Max(stack.Count - count, 0), Math.Min(count, stack.Count));

    /// <summary>How many values a behaviour such as "popref_popi" speaks of.</summary>
    private static int Count(StackBehaviour behaviour) => behaviour is StackBehaviour.Pop0 or StackBehaviour.Push0 or StackBehaviour.Varpop or StackBehaviour.Varpush
        ? 0 : behaviour.ToString().Split('_').Length;

    private static int SizeOf(OpCode code, ReadOnlySpan<byte> rest) => code.OperandType switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BinaryPrimitives.ReadInt32LittleEndian(rest),
        _ => 4,
    };

    private static int[] TargetsOf(OpCode code, ReadOnlySpan<byte> operand, int next)
    {
        if (code.OperandType == OperandType.ShortInlineBrTarget)
            return [next + (sbyte)operand[0]];
        if (code.OperandType == OperandType.InlineBrTarget)
            return [next + BinaryPrimitives.ReadInt32LittleEndian(operand)];
        if (code.OperandType != OperandType.InlineSwitch)
            return [];
        var targets = new int[operand.Length / 4 - 1];
        for (int i = 0; i < targets.Length; i++)
            targets[i] = next + BinaryPrimitives.ReadInt32LittleEndian(operand[(4 * i + 4)..]);
        return targets;
    }

    /// <summary>A call in the code.</summary>
    /// <param name="Called">None for a word by itself.</param>
    /// <param name="Given">What each parameter may be, as far as it is written there.</param>
    public sealed record Call(MethodBase Caller, MethodBase? Called, string[][] Given)
    {
        /// <summary>The class in whose file it stands: the compiler makes further ones of routines and lambdas.</summary>
        public Type Owner
        {
            get
            {
                Type owner = Caller.DeclaringType!;
                while (owner.DeclaringType is { } outer)
                    owner = outer;
                return owner;
            }
        }
    }
}
